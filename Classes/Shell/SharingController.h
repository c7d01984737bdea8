// Shares a photo of the shop, or a few words, through other apps on the phone. Uses the photo and the texts that were
// set last.
#pragma once

#include <string>

#include "Engine/Base/Geometry.h"

namespace engine {
class Image;
}

class SharingController {
public:
    static SharingController* defaultController();

    void setMessage(const std::string& text);
    void setTitle(const std::string& text);
    void setLink(const std::string& link);
    void setPictureLink(const std::string& link);
    void setHashTag(const std::string& tag);
    void setPhotoImage(const engine::Image& image);

    void shareOnFacebook();
    void shareOnFacebookGroup();
    void shareOnFacebookMessage(const std::string& text);
    void shareOnTwitter();
    void shareOnInstagram(engine::Vec2 screenPosition);
    void shareViaEmail();
    void tweetAbout();
    void followInstargram(const std::string& account, const std::string& link);
    void saveToGallery();
    void inviteWithEmail(const std::string& text);
    void inviteWithSMS(const std::string& text);

    // These do nothing on Android.
    void openTwitterUserPage(const std::string& user) {}
    void shareTwitterNative() {}
    void shareOnWeChat(engine::Vec2 screenPosition) {}
    void shareOnDouyin(engine::Vec2 screenPosition) {}
    void shareOnWeibo(engine::Vec2 screenPosition) {}
};
