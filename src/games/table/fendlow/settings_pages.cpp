#include "games/table/fendlow/settings_pages.h"

#include "app/text/localization_system.h"
#include "engine/core/json.h"

REGISTER_COMPONENT(Fendlow::FunctionalCtrl)
REGISTER_COMPONENT(Fendlow::InfoSettingCtrl)
REGISTER_COMPONENT(Fendlow::PunchSettingCtrl)

namespace Fendlow {

// --- the player

std::string InfoSettingCtrl::GetMultLangTxt(std::string_view key) const {
  const Json words = Json::parse(m_LangTxt->text);
  if (words.has(key)) return LocalizationSystem::GetLocalizedValue(words[key].text());
  log::write(log::Failure, "[Multlang] GetMultLangTxt() --> json not found!");
  return "";
}

void InfoSettingCtrl::ShowInfoSetting() {
  PlayBtnClickSound();
  UpdateContent(client->data.m_PlayerInfo);
  Active(true);
}

void InfoSettingCtrl::UpdateContent(const PlayerInfo& player) {
  const PlayerStatistics& known = player.m_PlayerStatistics;
  m_ChangeHeadImgTxt->text = GetMultLangTxt("ChangeHeadImg");
  m_PunchRateTick->setActive(known.m_byteShowResult == 1);
  functional->UpdateFunctionalList(ShowsPunchRate, known.m_byteShowResult);
  m_WinRateTick->setActive(known.m_byteShowWinRate == 1);
  functional->UpdateFunctionalList(ShowsWinRate, known.m_byteShowWinRate);
  self->updateHeadImg(player.m_byteHeadImgID);
  m_HeadImg->picture = self->m_HeadImg->picture;
  functional->UpdateFunctionalList(HeadImg, player.m_byteHeadImgID);
}

void InfoSettingCtrl::Active(bool isActive) {
  m_Root->setActive(isActive);
  if (!isActive) ActiveHeadImgSetting(false);
}

void InfoSettingCtrl::flip(uint8_t& setting, FunctionalID id, const Ref<Object>& tick) {
  PlayBtnClickSound();
  setting = !tick->activeSelf();
  tick->setActive(setting == 1);
  functional->UpdateFunctionalList(id, setting);
}

void InfoSettingCtrl::SwitchPunchRateTick() {
  flip(client->data.m_PlayerInfo.m_PlayerStatistics.m_byteShowResult, ShowsPunchRate, m_PunchRateTick);
}
void InfoSettingCtrl::SwitchWinRateTick() {
  flip(client->data.m_PlayerInfo.m_PlayerStatistics.m_byteShowWinRate, ShowsWinRate, m_WinRateTick);
}

void InfoSettingCtrl::ChooseHeadImg(int head) {
  client->data.m_PlayerInfo.m_byteHeadImgID = uint8_t(head);
  UpdateContent(client->data.m_PlayerInfo);
  ActiveHeadImgSetting(false);
}

void InfoSettingCtrl::CloseBtnClick() {
  PlayBtnClickSound();
  functional->SendFuntionalList();
  Active(false);
}

// --- the fists for whoever is late

void PunchSettingCtrl::UpdateContent(std::vector<uint8_t> punches) {
  punches.resize(kPresets);
  m_PunchChooseList = m_NewPunchChooseList = std::move(punches);
  for (size_t slot = 0; slot < kPresets; ++slot) {
    ChangePunchImg(slot, m_PunchChooseList[slot]);
    functional->UpdateFunctionalList(PunchID01 + slot, m_PunchChooseList[slot]);
  }
}

void PunchSettingCtrl::ChangePunchImg(size_t slot, uint8_t punch) {
  if (punch >= m_PunchBgSpriteAry.size()) return;
  m_PunchBgImgAry[slot]->picture = m_PunchBgSpriteAry[punch];
  m_PunchImgAry[slot]->picture = m_PunchSpriteAry[punch];
  m_PunchBgImgAry[slot]->nativeSize();
  m_PunchImgAry[slot]->nativeSize();
}

void PunchSettingCtrl::Open() {
  sounds->PlayOnce("BtnClick", 1);
  m_Root->setActive(true);
}

void PunchSettingCtrl::ChoosePunch(int index) {
  sounds->PlayOnce("BtnClick", 1);
  const auto slot = size_t(index);
  m_NewPunchChooseList[slot] = uint8_t((m_NewPunchChooseList[slot] + 1) % m_PunchSpriteAry.size());
  ChangePunchImg(slot, m_NewPunchChooseList[slot]);
}

void PunchSettingCtrl::SaveBtnClick() {
  sounds->PlayOnce("BtnClick", 1);
  UpdateContent(m_NewPunchChooseList);
  functional->SendFuntionalList();
  m_Root->setActive(false);
}

void PunchSettingCtrl::CloseBtnClick() {
  UpdateContent(m_PunchChooseList);
  sounds->PlayOnce("BtnClick", 1);
  m_Root->setActive(false);
}

uint8_t PunchSettingCtrl::GetPunchId(int round) const {
  return m_PunchChooseList[size_t(std::max(round, 1) - 1) % m_PunchChooseList.size()];
}

}  // namespace Fendlow
