#pragma once

#include "framework/game/sound/game_sound_mgr.h"
#include "games/table/fendlow/fighter.h"
#include "games/table/fendlow/game_client.h"

namespace Fendlow {

// What the player has set, as the server keeps it.
class FunctionalCtrl : public Component {
 public:
  Ref<GameClient> client;

  void UpdateFunctionalList(size_t id, uint8_t data) {
    if (id < m_FunctionalList.size()) m_FunctionalList[id] = data;
  }
  void SendFuntionalList() { client->SendFunctionalReq(m_FunctionalList); }
  FIELDS(client)

 private:
  Functional m_FunctionalList = Functional(FunctionalMax);
};

// The page with the player's head, and with what the opponent may know of him.
class InfoSettingCtrl : public Component {
 public:
  Ref<GameClient> client;
  Ref<GameSoundMgr> sounds;
  Ref<FunctionalCtrl> functional;
  Ref<Fighter> self;  // the own side of the ring, whose heads these are
  Ref<TextAsset> m_LangTxt;
  Ref<Object> m_Root, m_PunchRateTick, m_WinRateTick, m_HeadImgSetting;
  Ref<Image> m_HeadImg;
  Ref<Label> m_ChangeHeadImgTxt;

  void ShowInfoSetting();
  void UpdateContent(const PlayerInfo&);
  void Active(bool);
  void SwitchPunchRateTick();
  void SwitchWinRateTick();
  void ActiveHeadImgSetting(bool isActive) { m_HeadImgSetting->setActive(isActive); }
  void ChooseHeadImg(int head);
  void PlayBtnClickSound() { sounds->PlayOnce("BtnClick", 1); }
  void CloseBtnClick();
  std::string GetMultLangTxt(std::string_view key) const;  // "" for one that is missing

  FIELDS(client, sounds, functional, self, m_LangTxt, m_Root, m_PunchRateTick, m_WinRateTick, m_HeadImgSetting,
         m_HeadImg, m_ChangeHeadImgTxt)
  METHODS(ShowInfoSetting, SwitchPunchRateTick, SwitchWinRateTick, ActiveHeadImgSetting, ChooseHeadImg,
          PlayBtnClickSound, CloseBtnClick)

 protected:
  void onCreate() override { Active(false); }

 private:
  void flip(uint8_t& setting, FunctionalID, const Ref<Object>& tick);
};

// The page with the five fists that are shown in turn when the player lets the time run out.
class PunchSettingCtrl : public Component {
 public:
  Ref<GameSoundMgr> sounds;
  Ref<FunctionalCtrl> functional;
  Ref<Object> m_Root;
  std::vector<Ref<Image>> m_PunchBgImgAry, m_PunchImgAry;          // by slot
  std::vector<Ref<Picture>> m_PunchBgSpriteAry, m_PunchSpriteAry;  // by punch

  void UpdateContent(std::vector<uint8_t> punches);
  void Open();
  void ChoosePunch(int slot);
  void SaveBtnClick();
  void CloseBtnClick();
  uint8_t GetPunchId(int round) const;  // from 1

  FIELDS(sounds, functional, m_Root, sized(m_PunchBgImgAry, kPresets), sized(m_PunchImgAry, kPresets),
         sized(m_PunchBgSpriteAry, kPunches + 1), sized(m_PunchSpriteAry, kPunches + 1))
  METHODS(Open, ChoosePunch, SaveBtnClick, CloseBtnClick)

 protected:
  void onCreate() override { m_Root->setActive(false); }

 private:
  void ChangePunchImg(size_t slot, uint8_t punch);
  std::vector<uint8_t> m_PunchChooseList = std::vector<uint8_t>(kPresets), m_NewPunchChooseList = m_PunchChooseList;
};

}  // namespace Fendlow
