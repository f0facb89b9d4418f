#pragma once

#include <optional>

#include "platform_slots/reels/wheel.h"

namespace QEB_GAME_EX {

// A reel that runs down with symbols of several cells: one main cell with air cells above it. It keeps them whole while
// it spins and where the result joins on.
class CVUI_WheelExWithLongSymbol : public CVUI_WheelEx {
 public:
  struct LongSymbolInfo {
    int32_t MainID = 0, AirID = 0, SymbolZise = 2;
    FIELDS(MainID, AirID, SymbolZise)
  };
  void SetResultWheelSymbolAry(const SymbolInfos&) override;

  bool m_bHaveLongSymbol = true;
  Ref<SymbolSetting> m_SymbolSetting;
  int32_t m_iRandMinID = 15, m_iRandMaxID = 20;  // the fillers; without the last
  std::vector<LongSymbolInfo> m_LongSymbolList;
  FIELDS_ON(CVUI_WheelEx, m_bHaveLongSymbol, m_SymbolSetting, m_iRandMinID, m_iRandMaxID, m_LongSymbolList)

 protected:
  void PassTheSymbol(std::optional<SymbolInfomation>) override;
  void beforeResultEnters() override;

 private:
  const LongSymbolInfo* entryOf(int32_t id) const;
  void count(const SymbolInfomation& entered);
  SymbolInfomation filler() const;
  void show(int view, int32_t id) { GetSymbolEx(view)->ChangeSymbol(m_SymbolSetting->require(id)); }

  const LongSymbolInfo* m_CurrentHandle = nullptr;  // the one that is entering
  int m_iCurrentCount = 0;
};

// A reel that runs down without ever jumping back: the view that leaves below is put on top, so that an effect can
// follow one symbol. With a fake rotation it shifts its symbols like any reel.
class CVUI_NewWheelEx : public CVUI_WheelEx {
 public:
  void Init(int index) override;
  void Stop(SymbolInfos result) override;

  Event<int, Vec3> Event_Rotating;
  Event<int, CVUI_SymbolEx&> Event_NextSymbolChanged;
  ReelEvent Event_ResetPositionOnBound;

 protected:
  void RotationMove() override;
  bool CheckOverSymbolChangingPos() const override {
    return isPast(m_OriginWheelPos + m_RotationDistance * float(m_spinCount + 1));
  }
  void PassTheSymbol(std::optional<SymbolInfomation>) override;
  void beforeBreak() override;

 private:
  int m_spinCount = 0;  // views that were put on top in this spin
  std::vector<Vec3> m_OriginWheelItemPosList;
  SymbolInfos m_SpinResultTmp;
};

}  // namespace QEB_GAME_EX
