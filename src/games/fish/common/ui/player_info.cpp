/*
 * Places a seat's panel and keeps the list of its banners. Directions come from inwards(), which
 * depends on the slot, so one set of distances serves all four corners. A new banner first makes
 * the others give way, then joins the list, and its onEnd takes it off again. Show shifts the
 * panel from wherever it stands, so calls must alternate between in and out.
 */
#include "games/fish/common/ui/player_info.h"

#include "games/fish/common/stage/coordinates.h"
#include "games/fish/common/stage/debug.h"
#include "games/fish/common/stage/effects.h"
#include "games/fish/common/ui/bonus_notification.h"

REGISTER_COMPONENT(fish::UIPlayerInfo)

namespace fish {

void UIPlayerInfo::onCreate() {
  ToggleBet(false);
  Show(false);
  // Read after Show(false), so this is the hidden place; Cleanup returns the panel to it and
  // clears m_show to match.
  m_startPos = panel().anchored();
}

void UIPlayerInfo::Show(bool isToggle) {
  m_show = isToggle;
  panel().setAnchored(panel().anchored() + Vec2{inwards().x * (isToggle ? WIDTH : -WIDTH), 0});
}

std::string UIPlayerInfo::ChangeName(const std::string& name) {
  constexpr int kShown = 5;
  // Skips all but the last five units: of nine, the first four go.
  return text::part(name, std::max(0, text::units(name) - kShown));
}

void UIPlayerInfo::SetPassword(const std::string& room, const std::string& password) {
  m_Wait->find("Image")->setActive(false);
  m_Wait->find("Password/txtRoomID")->get<Label>()->text = room;
  m_Wait->find("Password/txtPassword")->get<Label>()->text = password;
}

void UIPlayerInfo::CreditBeat() {
  if (m_Flash) {
    // A win during a flash starts it afresh, so the old fade must go before the alpha is set.
    tween::killOn(m_Flash);
    m_Flash->color.a = m_FlashRises ? 0 : 1;
    if (m_FlashRises)
      tween::fade(m_Flash, 1, 0.5f).loops(2, true);
    else
      tween::fade(m_Flash, 0, 1).ease(Ease::Linear);
    return;
  }
  // The endless throb of ToggleCreditNotEnough is held in m_beat too, so a win does not disturb
  // it.
  if (m_beat.running()) return;
  m_txtCredit->object().setScale(Uniform(1));
  m_beat = tween::scale(m_txtCredit->object(), Uniform(1.55f), 0.2f).loops(2, true);
}

void UIPlayerInfo::ToggleCreditNotEnough(bool isOn) {
  m_beat.kill();
  // A killed tween may leave the number at a size in between, and the next throb would start from
  // there.
  m_txtCredit->object().setScale(Uniform(1));
  if (isOn) m_beat = tween::scale(m_txtCredit->object(), Uniform(1.1f), 0.3f).loops(-1, true);
}

Vec2 UIPlayerInfo::outwards(Vec2 place) const {
  // Half of the missing height is lost at each edge. On a canvas 80 too low, a place 180 from the
  // middle moves to 140 and keeps its distance from the edge.
  const float lacking =
      m_BannersFollowTheEdge ? (AutoScreenSize::REFERENCE_HEIGHT - m_Coordinates->object().size().y) / 2 : 0;
  return {-inwards().x * place.x, -inwards().y * (place.y - lacking)};
}

Vec2 UIPlayerInfo::makeRoom() {
  if (!m_BonusNotifications.empty() && m_OlderBanner != m_NewestBanner)
    m_BonusNotifications.front()->MoveOut(outwards(m_OlderBanner));
  if (m_BannerStep > 0) stepInwards();
  return outwards(m_NewestBanner);
}

Vec2 UIPlayerInfo::SetBonusNotification(BonusNotification& notification) {
  // This must come before the new banner joins the list, or the newcomer would be moved along with
  // the older ones.
  const Vec2 place = makeRoom();
  notification.onEnd.add({this, &UIPlayerInfo::OnBonusNotificationCancel});
  m_BonusNotifications.push_back(notification);
  return place;
}

float UIPlayerInfo::roomOfBanners() const {
  constexpr float PLAYER_AWARD_SIZE = 150;  // they stand on their place: for the upper seats that is nearer to the edge
  return m_BonusNotifications.empty() ? 0 : PLAYER_AWARD_SIZE * (m_ID < 2 ? 2.f : 1.f);
}

bool UIPlayerInfo::isCoveredAt(Vec2 place) const {
  return std::ranges::any_of(m_BonusNotifications, [place](const auto& banner) { return banner->covers(place); });
}

void UIPlayerInfo::stepInwards() {
  constexpr float kHighest = 288;
  // A step of 100 moves the lower seats' banners up by 100 and the upper seats' down by 50.
  const float step = inwards().y > 0 ? m_BannerStep : -m_BannerStep / 2;
  for (const Ref<BonusNotification>& banner : m_BonusNotifications) {
    const Vec2 to = vec2(banner->object().pos()) + Vec2{0, step};
    // A banner that would pass the limit stays where it is, yet onStep is still raised for the
    // others who listen.
    if (std::abs(to.y) <= kHighest) banner->MoveOut(to);
  }
  onStep(step);
}

void UIPlayerInfo::OnBonusNotificationCancel(BonusNotification& notification) {
  std::erase(m_BonusNotifications, Ref<BonusNotification>(notification));
}

void UIPlayerInfo::CleanupNotifications() {
  if (m_BonusNotifications.empty()) return;
  // The list is emptied before the loop because OnBonusNotificationCancel erases from it; an onEnd
  // raised meanwhile cannot upset the iteration.
  for (const Ref<BonusNotification>& notification : std::exchange(m_BonusNotifications, {})) notification->ForceEnd();
  Debug::Log({"UIPlayerInfo - cleanup bonus notification"});
}

void UIPlayerInfo::Cleanup(Ref<Picture> background) {
  CleanupNotifications();
  object().name = "Seat " + std::to_string(m_ID);
  SetBackground(background);
  ToggleBet(false);
  ToggleWait(true);
  panel().setAnchored(m_startPos);
  m_show = false;
  tween::killOn(m_txtCredit->object());
  m_txtCredit->object().setScale(Uniform(1));
}

Vec2 UIPlayerInfo::coinRecyclePos() const { return m_Coordinates->placeOf(*m_rtCoinRecycle); }
Vec2 UIPlayerInfo::tipsSpawnedPos() const {  // beyond its name and credit, and beyond its banners
  constexpr float kStep = 30, kMiddle = 60;
  // Begins 80 inwards from the panel and goes on in steps of 30 while a banner covers the place,
  // but stops once it is within 60 of the middle, covered or not.
  Vec2 place = m_Coordinates->placeOf(panel()) + Vec2{0, inwards().y * 0.8f * HEIGHT};
  while (isCoveredAt(place) && place.y * inwards().y < -kMiddle) place.y += inwards().y * kStep;
  return place;
}

}  // namespace fish
