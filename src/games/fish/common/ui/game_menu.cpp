/*
 * Runs the side menu, the switch for effects and the page of odds. The button, the home button and
 * EVENT_TOGGLE_AUTO_SHOOT all change automatic fire through ToggleAutoButton, which passes the
 * setting on with EVENT_CLICK_AUTO_SHOOT_BTN. The menu slides to and from the place stored in
 * onCreate, and Cleanup puts it back there.
 */
#include "games/fish/common/ui/game_menu.h"

#include "app/config/game_config.h"
#include "app/main/game_app.h"
#include "lobby/web/call_webview.h"

REGISTER_COMPONENT(fish::UIGameMenu)
REGISTER_COMPONENT(fish::QualitySwitch)
REGISTER_COMPONENT(fish::UIInfoOdds)

namespace fish {

void UIGameMenu::onCreate() {
  GameApp::closesAPage.add({this, &UIGameMenu::onBackKey});
  btnHistory->interactable = !m_HistoryNeedsAccount || !plexaslib::GameConfig_PX::isFreePlayLogin;
  btnHistory->object().setActive(!plexaslib::GameConfig_PX::HideHIstoryBtn());
  menuStartPos = mainMenu->anchored();
  m_Events->EVENT_TOGGLE_AUTO_SHOOT.add({this, &UIGameMenu::ToggleAutoButton});
  infoCntr->setActive(false);
  showIcon(*btnSetting, m_Sound->isMute() ? Muted : SoundOn);
}

void UIGameMenu::onBackKey(bool& hasClosed) {
  // A press that another listener has used is left alone, and so is one while the odds page is
  // open. Setting hasClosed claims the press for the menu.
  if (hasClosed || !isMenuShow || infoCntr->activeSelf()) return;
  OnToggleBtnClick();
  hasClosed = true;
}

void UIGameMenu::onUpdate() {
  if (isAutoOn) autoLine->setAngles(autoLine->angles() + Vec3{0, 0, autoTurn * Clock::dt()});
}

void UIGameMenu::Init() {
  if (m_GameData->isRoomMatch()) showIcon(*btnHome, LeaveTable);
}

void UIGameMenu::Cleanup() {
  isAutoOn = isMenuShow = false;
  m_slide.kill();
  mainMenu->setAnchored(menuStartPos);
  infoCntr->setActive(false);
  ToggleHomeBtn(true);
}

void UIGameMenu::showIcon(const Button& button, Icon icon) {
  // The icon's number picks the frame in the clip, so the enum must keep the order of the pictures
  // there.
  button.object().children().at(0)->get<Image>()->picture = m_Clips->Sprite("menu", "buttons", icon);
}

void UIGameMenu::SetNetowrkIcon(ENUM_NETWORK_STATUS status) {
  constexpr const char* kClips[] = {"network_good", "network_delay", "network_bad"};
  imgNetworkIcon->picture = m_Clips->Sprite("network", kClips[size_t(status)]);
}

void UIGameMenu::ToggleAutoButton(bool isOn) {
  // Only the sound depends on a change; the line, the clip and the event below are renewed even
  // when the setting stays the same.
  const bool changes = std::exchange(isAutoOn, isOn) != isOn;
  if (changes || !m_AutoIsApart) m_Sound->PlaySFX(Sfx::SFX_AUTO);
  autoLine->setActive(isOn);
  btnAuto->object().get<BD2Plus_SpriteAnimation>()->Play(
      m_Clips->GetAnimationClip("btnAuto", isOn ? "autoOn" : "autoOff"));
  m_Events->EVENT_CLICK_AUTO_SHOOT_BTN(isOn);
}

void UIGameMenu::OnToggleBtnClick() {
  if (m_slide.running()) return;
  m_Sound->PlaySFX(Sfx::SFX_BET_SWITCH);
  isMenuShow = !isMenuShow;
  // The goal is reckoned from the stored place and not from the present one, so slides never add
  // up: with a distance of 100 the menu goes 100 to the left and then exactly back.
  const Vec2 to = menuStartPos - Vec2{isMenuShow ? toggleMoveDistance : 0, 0};
  m_slide = tween::moveAnchored(mainMenu, to, toggleMenuDuration).ease(isMenuShow ? Ease::OutBack : Ease::OutQuad);
}

void UIGameMenu::OnHomeBtnClick() {
  ToggleAutoButton(false);
  m_Sound->playClick();
  if (!m_GameData->isRoomMatch()) return m_Network->link().leaveForLobby();
  m_Sound->StopMusic();
  m_Sound->StopSound(true);
  m_Network->Send_leave_room_req();
}

void UIGameMenu::beginPage() {
  // If automatic fire is not apart, no click is needed here: the event reaches ToggleAutoButton,
  // which plays its own sound.
  if (m_AutoIsApart) return m_Sound->playClick();
  m_Events->EVENT_TOGGLE_AUTO_SHOOT(false);
}

void UIGameMenu::OnInfoBtnClick() {
  constexpr float kHalfView = 300, kOvershoot = 60;
  beginPage();
  tween::killOn(infoScroll);
  infoCntr->setActive(!infoCntr->activeSelf());
  if (!infoCntr->activeSelf()) return;
  gameVersion->text = GAME_VERSION;
  infoMain->place = {0, 1};
  // Content 1400 high starts at 700 - 300 = 400, runs past its resting place to -60 and settles at
  // 0.
  infoScroll->setAnchored({0, infoMain->content->size().y / 2 - kHalfView});
  Sequence()
      .then(tween::moveAnchored(infoScroll, {0, -kOvershoot}, 0.3f).ease(Ease::Linear))
      .then(tween::moveAnchored(infoScroll, {}, 0.2f).ease(Ease::InSine));
}

void UIGameMenu::OnSettingBtnClick() {
  if (m_SoundStopsAuto) m_Events->EVENT_TOGGLE_AUTO_SHOOT(false);
  // This is the state being switched to, not the present one.
  const bool muted = !m_Sound->isMute();
  m_Sound->SetMute(muted, muted);
  showIcon(*btnSetting, muted ? Muted : SoundOn);
}

void UIGameMenu::OnHistoryBtnClick() {
  beginPage();
  if (!m_Network->link().isLocal()) CallWebview::Instance().GameHistoryWebview();
}

void QualitySwitch::setFullEffects(bool isOn) {
  enum { Full, Few };
  // OnClick passes the opposite of the stored setting. onStart passes the stored one, so that only
  // the picture changes.
  m_GameData->setLowQuality(!isOn);
  m_Icon->picture = m_Clips->Sprite("menu", "quality", isOn ? Full : Few);
}

std::string UIInfoOdds::textOf(const OddsRange& odds) {
  // A zero at either end empties the cell. Otherwise 30 and 30 give "30", and 30 and 60 give
  // "30~60".
  if (odds.min == 0 || odds.max == 0) return "";
  return odds.min == odds.max ? std::to_string(odds.min) : text::format("{0}~{1}", {odds.min, odds.max});
}

void UIInfoOdds::SetInfoOdds(const ThemeSetting& theme) {
  size_t run = 1;
  for (size_t i = 0; i < m_vecTxtOdds.size(); ++i) {
    const Ref<Label>& cell = m_vecTxtOdds[i];
    const auto odds = theme.Odds(int32_t(i));
    if (!cell || !odds) continue;
    // Neighbouring kinds with the same label form one wide cell, and the last of them decides its
    // text and scale. "100~200" has seven characters: over a run of two that is more than 6 but
    // less than 12, so m_Narrowed.x applies; in a single cell it would be m_Narrowed.y.
    run = i > 0 && m_vecTxtOdds[i - 1] == cell ? run + 1 : 1;
    cell->text = textOf(*odds);
    const size_t length = cell->text.size();
    cell->object().setScale({length <= 3 * run ? 1 : length < 6 * run ? m_Narrowed.x : m_Narrowed.y, 1, 1});
  }
}

}  // namespace fish
