#pragma once

#include "framework/game/ui/image_correct.h"

// One reel: five images that slide down a row at a time, taking over each other's picture. GV_WheelMgr drives it.
//
// Until it is told to stop it shows its strip. Then it takes in nine prepared symbols, of which the last three are the
// server's face, slides one row more and bounces.
class GV_Reel : public Component {
 public:
  float m_fScrollY = 130;             // the height of a row
  float m_fScrollDisNor = 52;         // slide per step
  float m_fScrollDisLis = 40;         // while it listens
  float m_fScrollTime = 0.015f;       // seconds between two steps, at least
  float m_fShakeFirst = 14;           // how far below its place the bounce begins
  std::vector<float> m_vecfShakeDis;  // how far each step of the bounce takes it down, or up below 0
  Ref<pX_UImageCorrect> m_ImgCorrectPre, m_ImgCorrectLater;  // the hidden cells above and below
  std::vector<Ref<pX_UImageCorrect>> m_vecImgCorrect;        // the three rows, top to bottom
  Ref<Object> m_RtrsReelBG;                                  // moves along

  Callback<void(int32_t)> cbShake;  // its last slide begins
  Callback<void(int32_t)> cbStop;   // it rests
  int32_t m_iReelNum = 0;
  std::vector<int8_t> m_vecFakeMainReelList, m_vecFakeFreeReelList;  // the strips that it shows while it spins
  int32_t m_iFakeMainReelIndex = 0, m_iFakeFreeReelIndex = 0;
  static constexpr int32_t kFromStrip = -1;
  std::array<int32_t, 9> m_vecStopSymbol{};  // face, top to bottom, then what comes before it; or kFromStrip

  void StartSpin();
  void StopSpin() { m_bRevStop = true; }
  void SetScrollDis(bool listens) { m_fScrollDis = listens ? m_fScrollDisLis : m_fScrollDisNor; }
  bool GetIsStop() const { return m_bIsStop; }
  static Ref<Picture> ChangeSprite(int32_t symbol);  // none for a number that is no symbol
  static void show(pX_UImageCorrect& cell, const Ref<Picture>&);

  FIELDS(m_fScrollY, m_fScrollDisNor, m_fScrollDisLis, m_fScrollTime, m_fShakeFirst, m_vecfShakeDis, m_ImgCorrectPre,
         sized(m_vecImgCorrect, 3), m_ImgCorrectLater, m_RtrsReelBG)
  bool needsRect() const override { return true; }

 protected:
  void onCreate() override;
  void onStart() override { setEnabled(false); }
  void onUpdate() override;

 private:
  enum Stopping : uint8_t { No, Main, Free, FreeCutOff };  // FreeCutOff: a long symbol that would have come half
  void spin();
  void comeToRest();
  bool passesRow();
  void ChangeReelFace(bool bIsFreeGame, int32_t SymNum);
  void feedMain();
  void feedFree();
  void setCellAboveInFreeGame();

  float m_fScrollDis = 0, m_fTime = 0;
  Vec3 m_v3PosOri;
  float m_fNowY = 0;  // of the column
  bool m_bRevStop = false;
  int32_t m_iEndChangeTimes = 8;  // the next of m_vecStopSymbol, downwards
  Stopping m_iFirstStop = No;
  bool m_bCanStop = false, m_bCanShake = false, m_bIsStop = true;
  size_t m_iDisIndex = 0;
};
