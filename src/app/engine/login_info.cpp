#include "app/engine/login_info.h"

#include "engine/engine.h"

std::optional<LoginInfo> LoginInfo::parse(const std::string& text) {
  const auto fields = eng::text::split(text, ";;");
  if (fields.size() != 9) {
    log::write(log::Info, "Login Info length:" + std::to_string(fields.size()));
    return {};
  }
  const auto number = [&](size_t i) {
    int64_t value = 0;
    if (!eng::text::parse(fields[i], value))
      throw Error("the login's field " + std::to_string(i + 1) + " is no number");
    return value;
  };
  return LoginInfo{int32_t(number(0)), fields[1],          fields[2],           fields[3], fields[4],
                   fields[5],          int32_t(number(6)), uint32_t(number(7)), fields[8]};
}

std::string LoginInfo::toString() const {
  return text::format("{0};;{1};;{2};;{3};;{4};;{5};;{6};;{7};;{8}",
                      {result, account, pswd, token, lang, baseip, baseport, basecheckkey, temp});
}
