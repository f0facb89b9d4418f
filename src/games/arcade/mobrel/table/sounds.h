#pragma once

#include <string_view>

// The game's sounds, by the names of their files.
namespace mobrel::sounds {

void play(std::string_view name, float volume = -1);  // -1: the usual one
void playUnlessHeard(std::string_view name);          // nothing while it still sounds
void repeat(std::string_view name);
void endRepeat(std::string_view name);  // and every other effect
void stop();                            // all effects
void playMusic();

void playSymbolWin(int animal);
void playRollStart();  // one of six

}  // namespace mobrel::sounds
