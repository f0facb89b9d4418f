#pragma once

#include "engine/engine.h"
#include "engine/service/xml.h"
#include "framework/game/purse/purse.h"
#include "lobby/bars/vip_mark.h"

class PX_MustHitJPController;
class PX_UNumberAnimation;
class pX_JpCtrlBase;
namespace Va2::User {
class IUserClient;
}

// The bar at the top of the lobby, and of newer slots, from the template "lobbyuiprefab/Topbar 3_1": who plays, the
// credit, jackpots, and a menu. Which of the two it serves it reads from GameApp::isInGame().
//
//   Ref<Lobby_TopBar> bar = Lobby_TopBar::Instance();
//   bar->SetHomeBtnClickedCB({this, &Game::onLeave});
//   bar->SetJpCtrl(pX_JpCtrlMgr::Instance().JpCtrl());  // once the game has joined
//   bar->purse.begin();   bar->purse.count(win);   bar->purse.end();
//   bar->SetAllBtnsDisable(true);                       // while a round runs
class Lobby_TopBar : public Component {
 public:
  using DisableAllbtnCB = Callback<void(bool disabled)>;
  using HomeBtnClickedCB = Callback<void()>;
  using InfoBtnClickedCB = Callback<void()>;
  using SettingBtnClickedCB = Callback<void()>;
  using SoundBtnClickedCB = Callback<void()>;

  static Ref<Lobby_TopBar> Instance() { return m_Instance; }

  Purse purse;  // in a game
  void SetMoneyRollingTime(double dRollingTime);
  void SetFinishRollingCB(Callback<void()>);
  // Where the player has switched it on, the lobby shows what the credit is worth.
  static inline bool m_bMoneyMode = false, m_bCanChangeMoneyMode = false;
  Event<bool> m_actMoneyModeCB;  // the player has switched

  void SetAllBtnsDisable(bool disable);  // in a game the back key then says that a round runs
  void AddDisableAllbtnCB(DisableAllbtnCB cb) { m_DisableAllbtnCB.add(std::move(cb)); }
  void RemoveDisableAllbtnCB(const DisableAllbtnCB& cb) { m_DisableAllbtnCB.remove(cb); }
  void SetHomeBtnClickedCB(HomeBtnClickedCB cb) { m_HomeBtnClickedCB = std::move(cb); }
  void SetInfoBtnClickedCB(InfoBtnClickedCB cb) { m_InfoBtnClickedCB = std::move(cb); }
  void SetSettingBtnClickedCB(SettingBtnClickedCB cb) { m_SettingBtnClickedCB = std::move(cb); }
  void SetSoundBtnClickedCB(SoundBtnClickedCB cb) { m_SoundBtnClickedCB = std::move(cb); }
  static bool GetMusicMute();

  void SetJpCtrl(Ref<pX_JpCtrlBase> ctrl);
  void SetLinkingJPVisable(bool isVisable);
  void UpdateJp(int32_t iGrand, int32_t iMajor, int32_t iMinor, int32_t iMini);
  Ref<PX_MustHitJPController> StartUpMustHitJP();
  Ref<PX_MustHitJPController> GetMustHitJP() const { return m_MustHitJpCtrl; }
  void SetLogoAreaVisable(bool isVisable);

  void SetupVIPLv(int32_t level, VIPType type);
  void SetVIPRedDot(bool active);
  void ShowVIPDayHints(int32_t day);      // below 1: none
  void SetMailBoxRedDot(int32_t status);  // 1 shows it, 0 hides it

  // For the parts of the client above this one; each adds itself from a static initialiser.
  static inline Event<> started;  // a bar stands: mail, broadcasts and VIP programme tell it what they have
  static inline Event<> opensVip, opensAgreement, opensAccount;
  static inline Event<> mailWaits;  // in the lobby: its mail icon shows a hint

  // The buttons
  void CreditClick();
  void ShowMenuList();
  void OnSpeakerClicked();
  void ShowVIPReward();
  void OnDepositServiceBtn();
  void OnWithdrawServiceBtn();
  void OnAgreementBtn();
  void OnTransferHistoryBtn();
  void OnCustomerService();
  void OnPersonalInfomation();
  void OnGameHistory();
  void OnInfoBtnClicked();
  void OnLogout();  // in a game: the way home. The back key comes here, too
  void OnChangePW();
  void OnQRCodeBtn();

  Ref<Label> m_UserName, m_Ratio, m_VIPHintText, m_LobbyJpNum, m_GrandJpNum, m_MajorJpNum, m_MinorJpNum;
  Ref<PX_UNumberAnimation> m_MoneyAni;
  Ref<Image> m_VipLevel;
  std::vector<Ref<Picture>> m_VipSprite;  // by rank
  Ref<Picture> m_RoyalSprite;
  Ref<Object> m_VIPRedDot, m_VIPHintObj;
  Ref<ScaleTween> m_NewbieTween;
  Ref<Object> m_LogoRoot, m_LogoImgRectTf;
  Vec3 m_LogoAlignPos{300, -40, 0}, m_LogoAlignScale{0.7f, 0.7f, 0};  // beside the lobby's jackpot
  Ref<Object> m_LobbyJpRoot, m_LittleBroadcast, m_Jp, m_JpContent;
  Ref<Button> m_JPRecordBtn, m_MustHitJpRecordBtn;
  Ref<Object> m_MustHitJpRoot, m_MustHitJpPanel;  // the first one has a "Canvas" that holds the other one
  Ref<PX_MustHitJPController> m_MustHitJpCtrl;
  Ref<Button> m_GiftBtn, m_BagBtn, m_MailBtn, m_CustomServiceBtn, m_MenuBtn;
  Ref<Image> m_MenuBtnImage;
  Ref<Picture> m_ShowMenuSprite, m_CloseMenuSprite;  // while the menu is open, and while it is closed
  Ref<ScaleTween> MenuListScaler;
  Ref<Object> m_besideMenu;  // a touch there closes it
  Ref<Object> m_MailRedDot, m_Speaker, m_SpeakerOnButton, m_SpeakerOffButton;
  Ref<Object> m_InLobbyMenuList, m_InGameMenuList;
  Ref<Object> m_BillIn, m_Withdraw, m_GameHistory, m_TransationsRecord, m_CustomerService, m_ChangePassword,
      m_Agreement, m_PersonalInfomation, m_QRCode;
  Ref<Object> m_QRCodeWindowPrefab;

  FIELDS(m_UserName, m_Ratio, m_VIPHintText, m_LobbyJpNum, m_GrandJpNum, m_MajorJpNum, m_MinorJpNum, m_MoneyAni,
         m_VipLevel, m_VipSprite, m_RoyalSprite, m_VIPRedDot, m_VIPHintObj, m_NewbieTween, m_LogoRoot, m_LogoImgRectTf,
         m_LogoAlignPos, m_LogoAlignScale, m_LobbyJpRoot, m_LittleBroadcast, m_Jp, m_JpContent, m_JPRecordBtn,
         m_MustHitJpRecordBtn, m_MustHitJpRoot, m_MustHitJpPanel, m_MustHitJpCtrl, m_GiftBtn, m_BagBtn, m_MailBtn,
         m_CustomServiceBtn, m_MenuBtn, m_MenuBtnImage, m_ShowMenuSprite, m_CloseMenuSprite, MenuListScaler,
         m_besideMenu, m_MailRedDot, m_Speaker, m_SpeakerOnButton, m_SpeakerOffButton, m_InLobbyMenuList,
         m_InGameMenuList, m_BillIn, m_Withdraw, m_GameHistory, m_TransationsRecord, m_CustomerService,
         m_ChangePassword, m_PersonalInfomation, m_Agreement, m_QRCode, m_QRCodeWindowPrefab)
  METHODS(CreditClick, ShowMenuList, OnSpeakerClicked, ShowVIPReward, OnDepositServiceBtn, OnWithdrawServiceBtn,
          OnAgreementBtn, OnTransferHistoryBtn, OnCustomerService, OnPersonalInfomation, OnGameHistory,
          OnInfoBtnClicked, OnLogout, OnChangePW, OnQRCodeBtn)

 protected:
  void onCreate() override;
  void onStart() override;
  void onUpdate() override;
  void onDestroy() override;

 private:
  void showCredit();
  void SetButtonMenu();
  void setGameMenu();
  void setLobbyMenu();
  void closeMenu(bool& hasClosed);
  Routine CheckCreditButton();
  void readMoneyMode(const Xml& versionList);
  bool hasRealJackpot() const;
  void forgetJackpot();
  void JP_Move();
  void CheckCanShowLogo();
  void pulseBadge(bool);
  void showSpeaker(bool isMute);

  static inline Ref<Lobby_TopBar> m_Instance;
  Ref<Va2::User::IUserClient> m_userClient;  // none where a scene runs on its own
  int64_t m_iCurrentMoney = 0;               // in the lobby
  Ref<pX_JpCtrlBase> JpCtrl;
  bool m_CurrentShowMenu = false;
  Event<bool> m_DisableAllbtnCB;
  HomeBtnClickedCB m_HomeBtnClickedCB;
  InfoBtnClickedCB m_InfoBtnClickedCB;
  SettingBtnClickedCB m_SettingBtnClickedCB;
  SoundBtnClickedCB m_SoundBtnClickedCB;
};
