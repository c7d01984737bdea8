// What the two popups that lead to the castle have in common: when the event ends, the tickets, when the next one
// comes, and the button that spends one on a night. Without a ticket, the button leads to the castle's store.
#pragma once

#include <cstdint>

#include "Content/LoadedSheet.h"
#include "Widgets/PopupView.h"

class CastleTicketPopup : public PopupView {
protected:
    bool init(const std::string& title, const std::string& picture, const std::string& text);
    using PopupView::init;
    // Whether a night can begin now, tickets aside.
    virtual bool isOpen() const;

private:
    void addPlayButton();
    void refresh();
    void play();
    void enterCastle();

    const LoadedSheet sheet_{"Popup Dracula Castle"};
    std::int64_t eventEnd_ = 0;
    engine::Label* eventTimer_ = nullptr;
    engine::Label* ticketTimer_ = nullptr;
    AdvButton* play_ = nullptr;
    bool entered_ = false;
};
