// The vial of dust from the story. On the day of the last competition the kitchen asks once whether to use it; if so,
// the dough sparkles until the evening.
#pragma once

class PrepareTable;
struct Kitchen;

class DustVial {
public:
    void build(Kitchen& kitchen, PrepareTable& table);
    void onKitchenOpen();

private:
    void pour();
    void pourOnNewDough(bool upper, bool lower);
    void showVialUseEffect(int row);
    void sparkle();
    void showVialDoughShine(int position, float delay);

    Kitchen* kitchen_ = nullptr;
    PrepareTable* table_ = nullptr;
    bool asked_ = false;
};
