#include "Kitchen/DorereViewItem.h"
#include "Kitchen/Kitchen.h"

using namespace engine;
DorereViewItem* DorereViewItem::create(int, const std::vector<std::string>&, int, float, DorereOrderStatus,
                                       std::function<void(int)>, const std::string&) {
    return nullptr;
}
bool DorereViewItem::init(int, const std::vector<std::string>&, int, float, DorereOrderStatus, std::function<void(int)>,
                          const std::string&) {
    return false;
}
void DorereViewItem::setStatus(DorereOrderStatus) {}
void DorereViewItem::expandRewardPanel() {}
