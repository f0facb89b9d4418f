#include "lobby/login/free_account.h"

#include "app/config/game_config.h"
#include "app/main/check_version.h"
#include "engine/service/device.h"

Http FreeAccount::ask() {
  return http::get(text::format("{0}/PlatformWeb/GetFreePlayAccount.ashx?Logo={1}&Device=Android&UUID={2}",
                                {plexaslib::GameConfig_PX::m_sFreePlayUrl, http::escape(CheckVersion::GetAreaName()),
                                 http::escape(device().id)}));
}

// The second line has the two, with a ";" between them.
FreeAccount FreeAccount::read(const Http& answer) {
  const std::string& all = answer.body();
  const size_t begin = all.find('\n');
  if (answer.status() == 200 && begin != all.npos) {
    const std::string line = all.substr(begin + 1, all.find('\n', begin + 1) - begin - 1);
    const size_t middle = line.find(';');
    if (middle != line.npos)
      return {line.substr(0, middle), line.substr(middle + 1, line.find(';', middle + 1) - middle - 1)};
  }
  log::write(log::Info, "Can't get Account");
  return {};
}
