#pragma once

#include "games/slots/common/column/reel.h"

// Five column reels together: starts them, places the server's face and stops them one after the other. A reel that may
// still complete a chain of scatters from the left is slowed down and lit: it listens.
//
//   wheels.StartSpin();  // then, when the reply is there:
//   wheels.SetReelFace(face);  wheels.ChkHaveListen();  wheels.StopReel();  // and wait for m_bAllStop
class ColumnWheelMgr : public Component {
 public:
  using Face = std::vector<int32_t>;  // 15 symbols or ColumnReel::kFromStrip, reel by reel, each from its top
  using Strips = std::vector<std::vector<int8_t>>;
  static constexpr int32_t kReels = 5, kCells = kReels * ColumnReel::kRows;

  std::vector<Ref<ColumnReel>> m_vecReel;
  float m_fStopTimeN = 0.5f;                      // seconds to the first reel's stop
  float m_fStopNextTime = 0.3f;                   // from one to the next
  float m_fStopListenTime = 2;                    // to that of a reel that listens
  bool m_bReel4_Lis = true, m_bReel5_Lis = true;  // may listen
  std::vector<int32_t> m_vecTrigger;              // the symbols that make a chain
  std::vector<Ref<Object>> m_vecListenObj;        // the frames of the last reels
  Vec3 m_v3ListenPulse{0.95f, 0.95f, 1};          // their scale goes to and fro between 1.05 and this

  Event<int32_t> lands, bounces, rests;  // with the reel's number
  Event<int32_t> listens;
  Event<> listenEnds;  // the last reel that did rests
  bool m_bAllStop = true;
  bool m_bisStopNow = false;  // this spin was cut short

  void setPictures(Callback<Ref<Picture>(int32_t symbol)>);
  void setMainStrips(const Strips&);  // from a place by chance
  void setFreeStrips(const Strips&, bool fromTheirStart = false);
  void setInFree(bool);

  void StartSpin();
  void SetReelFace(const Face&);  // without one the reels stop wherever they are
  virtual void ChkHaveListen();
  bool haveListen() const;
  void StopReel();
  virtual void StopReelNow();
  void SetReelFaceNow(const Face&);

  FIELDS(sized(m_vecReel, kReels), m_fStopTimeN, m_fStopNextTime, m_fStopListenTime, m_bReel4_Lis, m_bReel5_Lis,
         m_vecTrigger, m_vecListenObj, m_v3ListenPulse)

 protected:
  void onCreate() override;
  void onUpdate() override;

  int32_t chainLength() const;                   // reels from the left, without a gap, that hold a trigger
  void awaitTurnOf(int32_t reel, float waited);  // the reels before it have been told to stop
  int32_t reelsTold() const { return m_iReelCount; }
  float stopTime() const { return m_fStopTime; }
  std::array<bool, kReels> m_vecShowListenBool{};

 private:
  void stepListen();
  void stepStops();
  void SetListenFrameShow(int32_t reel, bool show);

  Face m_face;
  bool m_bStopSpin = false;  // the reels get their stop commands
  float m_fSpinTime = 0, m_fStopTime = 0;
  int32_t m_iReelCount = 0;      // told to stop
  bool m_bShowListen = false;    // a listen is due as soon as the reel before it rests
  int32_t m_iNowShowListen = 0;  // of which reel; 0: none
};
