/*
 * Keeps an icon in step with the code of a settings record, which is applied once the network is
 * ready and again every 60 seconds. Code 0 shows the icon, other codes hide it, and -10 also
 * closes the page that a click on the icon opened.
 */
#include "lobby/features/itembag/backpack_launcher.h"

#include "lobby/features/single_page.h"

REGISTER_COMPONENT(BackpackLauncher)

static const std::string kBagPage = "Backpack";

void BackpackLauncher::onNetworkReady() {
  constexpr double kGetBackpackSettingGap = 60;
  debugLine("VyrnClient登入成功");
  SendBackpackSettingCmd();
  every(kGetBackpackSettingGap, {this, &BackpackLauncher::SendBackpackSettingCmd});
}

void BackpackLauncher::onAnySceneLoad() { SingleSystemController::Instance()->CloseActivityWebView(kBagPage); }

void BackpackLauncher::SendBackpackSettingCmd() {
  OnGetBagSetting(Json::parse(R"({"Code": 100,"TypeList": ["Slot", "Fish"],"New": true,"Ts": 1699955513})"));
}

void BackpackLauncher::OnGetBagSetting(const Json& data) {
  constexpr int64_t kOver = -10;
  debugLine("[BackpackLauncher] OnGetBagSetting: " + Vyrn::logText(data));
  const int64_t code = data["Code"].whole();
  // The icon is placed at the first code 0 and kept from then on, so later records add no second
  // click handler.
  if (code == 0 && !m_icon) placeIcon(m_BackpackIconPrefab).click.add({this, &BackpackLauncher::OnClickIcon});
  showIcon(code == 0);
  // A record can light the dot but not put it out; a click does that.
  if (code == 0 && data["New"].truth()) m_icon->find("Dot")->setActive(true);
  log::write(log::Info, code != 0
                            ? "[BackpackLauncher] code:" + std::to_string(code)
                            : text::format("[BackpackLauncher] New: {0}", {data["New"].truth() ? "True" : "False"}));
  if (code == kOver) onAnySceneLoad();
}

void BackpackLauncher::OnClickIcon() {
  m_icon->find("Dot")->setActive(false);
  SingleSystemController::Instance()->OpenSystemWebView(kBagPage);
}
