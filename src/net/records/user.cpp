#include "net/records/user.h"

namespace Va2::Types {

void UserCredit::Serialize(Serialization::Stream& out) const {
  Serialization::Serializer::Serialize(out, currencyType);
  Serialization::Serializer::Serialize(out, int32_t(money));
}

void UserCredit::Deserialize(Serialization::Stream& in) {
  int32_t value;
  Serialization::Serializer::Deserialize(in, currencyType);
  Serialization::Serializer::Deserialize(in, value);
  money = value;
}

}  // namespace Va2::Types
