// Keeps a sprite sheet loaded while this object lives.
#pragma once

#include <string>

#include "Content/GameManager.h"

class LoadedSheet {
public:
    explicit LoadedSheet(std::string name) : name_(std::move(name)) {
        GameManager::getInstance()->loadSpritesheet(name_);
    }
    ~LoadedSheet() { GameManager::getInstance()->unloadSpritesheet(name_); }
    LoadedSheet(const LoadedSheet&) = delete;
    LoadedSheet& operator=(const LoadedSheet&) = delete;

private:
    const std::string name_;
};
