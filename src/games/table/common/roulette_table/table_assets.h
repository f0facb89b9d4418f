#pragma once

#include "engine/assets/asset.h"

namespace roulette_table {

// A picture, sound or ball path of those that both games have.
template <class T>
eng::Ref<T> tableAsset(std::string_view name) {
  return eng::Bundle::folder("roulette_table")->get<T>(name);
}

}  // namespace roulette_table
