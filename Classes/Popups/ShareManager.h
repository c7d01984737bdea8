// What the menus ask the phone's other apps for: a mail to the developers, their page on the photo network.
#pragma once

#include <string>

class ShareManager {
public:
    static ShareManager* getInstance();

    // False when the phone can't write mails.
    bool sendMail(const std::string& address, const std::string& text);
    // Opens the developers' own page on the photo network.
    void shareInstagram();
    void shareInstagram(const std::string& text, const std::string& link, const std::string& picture);
    void shareFacebook();
    void shareTwitter();
    // Does nothing on this kind of phone.
    void showShareSheet(const std::string& text, const std::string& link, const std::string& picture) {}
};
