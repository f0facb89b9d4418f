#pragma once

#include "net/morwen/date_time.h"

namespace Va2::Types {

// The seconds that some mail records carry. They count from 1970-01-01 08:00:00, midnight of the servers' home.
struct CStyleDatetimeConverter {
  static constexpr int64_t CStyleDatetimeMinValue = 621356256000000000, CStyleToCShapDatetimeTickRate = 10000000;
  static DateTime ConvertCStyleTicksToCShapDatetime(int32_t seconds) {
    return {seconds * CStyleToCShapDatetimeTickRate + CStyleDatetimeMinValue};
  }
  static int32_t ConvertCShapDatetimeToCStyleTicks(DateTime time) {
    return int32_t((time.ticks - CStyleDatetimeMinValue) / CStyleToCShapDatetimeTickRate);
  }
};

}  // namespace Va2::Types
