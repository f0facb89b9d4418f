#pragma once

#include "engine/engine.h"

namespace fish {

class BonusNotification;
class BD2Plus_Coordinates;

// One seat's corner of the canvas: name, credit and bet, or the sign of an empty seat; and where its coins, tips and
// banners go. Slots 0 and 1 are the lower row, 0 and 3 the left side. All places are the canvas's.
class UIPlayerInfo : public Component {
 public:
  static constexpr float WIDTH = 200, HEIGHT = 100;

  void Show(bool isToggle);  // in and out by turns
  bool isShow() const { return m_show; }
  void SetBackground(Ref<Picture> sprite) { m_imgBackground->picture = sprite; }
  void SetUserName(const std::string& userName) { m_txtUserName->text = ChangeName(userName); }
  static std::string ChangeName(const std::string& name);  // no more than its end
  void SetCredit(int32_t value) { m_txtCredit->text = std::to_string(value); }
  void SetBet(int32_t value) { m_txtBet->text = std::to_string(value); }
  void SetPassword(const std::string& room, const std::string& password);
  void ClosePassword() { m_Wait->find("Password")->setActive(false); }
  void ToggleWait(bool isToggle) { m_Wait->setActive(isToggle); }
  void ToggleBet(bool isToggle) { m_txtBet->object().parent()->setActive(isToggle); }
  void CreditBeat();                      // a win has come in
  void ToggleCreditNotEnough(bool isOn);  // the number throbs

  Vec2 SetBonusNotification(BonusNotification&);  // its place; the oldest one makes room
  Vec2 makeRoom();                                // the same for what is no banner
  Event<float /*by*/> onStep;                     // the banners move inwards, and what stands among them should, too
  float roomOfBanners() const;                    // from the seat inwards, on the field; 0: there is none
  bool isCoveredAt(Vec2 place) const;             // by one of its banners
  void OnBonusNotificationCancel(BonusNotification&);
  void CleanupNotifications();
  void Cleanup(Ref<Picture> background);

  Vec2 coinRecyclePos() const;
  Vec2 tipsSpawnedPos() const;
  Vec2 tipsTargetPos() const { return GetBossTokenPosition(tipsSpawnedPos()); }
  Vec2 GetBossTokenPosition(Vec2 point) const { return point + Vec2{0, inwards().y * HEIGHT}; }

  FIELDS(m_ID, m_imgBackground, m_txtUserName, m_txtCredit, m_txtBet, m_rtCoinRecycle, m_Wait, m_Coordinates,
         m_BannersFollowTheEdge, m_NewestBanner, m_OlderBanner, m_BannerStep, m_Flash, m_FlashRises)

 protected:
  void onCreate() override;
  Vec2 inwards() const { return {m_ID == 0 || m_ID == 3 ? 1.f : -1.f, m_ID < 2 ? 1.f : -1.f}; }

  Ref<Label> m_txtCredit;
  Tween m_beat;

 private:
  Object& panel() const { return m_imgBackground->object(); }
  void stepInwards();  // those banners that are there
  Vec2 outwards(Vec2 place) const;

  int32_t m_ID = 0;
  Ref<Image> m_imgBackground;
  Ref<Label> m_txtUserName, m_txtBet;
  Ref<Object> m_rtCoinRecycle, m_Wait;
  Ref<BD2Plus_Coordinates> m_Coordinates;
  Ref<Image> m_Flash;                                     // over the panel; none: the number throbs instead
  bool m_FlashRises = false;                              // and sinks; else it is there at once
  Vec2 m_NewestBanner{480, 180}, m_OlderBanner{480, 50};  // from the middle outwards
  float m_BannerStep = 0;  // by which each newer one moves all others inwards; half of it for the upper seats
  std::vector<Ref<BonusNotification>> m_BonusNotifications;  // the oldest first
  bool m_BannersFollowTheEdge = true;                        // of a canvas that is lower than 16:9, as the panel does
  Vec2 m_startPos;
  bool m_show = false;
};

}  // namespace fish
