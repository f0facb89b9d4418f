#pragma once

#include "engine/engine.h"

namespace plexaMobile {

struct Extension {
  static void Alpha(Ref<Widget> widget, float value) { widget->color.a = value; }
};

}  // namespace plexaMobile

// Flags in one byte; bit 0 is the lowest, and an index outside 0 to 7 throws.
struct ByteExtension {
  static bool IsBitSet(uint8_t b, int index) { return b & bit(index); }
  static uint8_t SetBit(uint8_t b, int index) { return b | bit(index); }
  static uint8_t UnsetBit(uint8_t b, int index) { return b & ~bit(index); }
  static uint8_t ToggleBit(uint8_t b, int index) { return b ^ bit(index); }
  static std::string ToBinaryString(uint8_t b) {
    std::string digits;
    for (int i = 7; i >= 0; --i) digits += IsBitSet(b, i) ? '1' : '0';
    return digits;
  }

 private:
  static uint8_t bit(int index) {
    if (index < 0 || index > 7) throwRange("index");
    return uint8_t(1 << index);
  }
};
