#pragma once

#include <string_view>

#include "games/table/ludmire/rules/protocol.h"

// The game's sounds, by the names of their files.
namespace ludmire::sounds {

float play(std::string_view name);  // gives its length in seconds
void playLater(float secs, std::string_view name);
void playUnlessHeard(std::string_view name);  // nothing while it still sounds
void stop();                                  // all effects
void playMusic();

float playDealt(CARD_TYPE);  // for a hand that could be kept; 0 where there is none
float playFinal(CARD_TYPE);
void sayType(CARD_TYPE, float delay);

}  // namespace ludmire::sounds
