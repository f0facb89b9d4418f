#pragma once

#include <deque>
#include <optional>

#include "platform_slots/reels/symbols.h"

namespace QEB_GAME_EX {

class CVUI_WheelFakeRotControllerEx;
using SymbolInfos = std::vector<SymbolInfomation>;

// One reel. It moves its own object by fixed steps; after each cell of travel it jumps back and every view takes its
// neighbour's symbol. A result enters cell by cell, then the reel runs past its rest and springs back. Its block drives
// it.
class CVUI_WheelEx : public Component {
 public:
  enum class Status : int32_t { Idle, Rotating, ReadyToStop, Stopping, BreakToBound, Stop };
  using ReelEvent = Event<int, const SymbolViews&>;

  virtual void Init(int index);
  virtual void Spin(const WheelRotateInfo&, Ref<CVUI_WheelFakeRotControllerEx> = {});
  virtual void Stop(SymbolInfos result);  // one for each view, in their order
  void ReadyToStop() { m_Status = Status::ReadyToStop; }
  void Prewin() { m_IsPrewining = true; }
  void SetRotateInfo(const WheelRotateInfo&);  // also while it turns
  void SetFakeWheelSymbolAry(SymbolInfos strip) { m_FakeWheelList = std::move(strip); }
  virtual void SetResultWheelSymbolAry(const SymbolInfos&);  // shows them at once
  float GetSymbolRotationTime() const;

  int WheelIndex() const { return m_iWheelIndex; }
  Status WheelStatus() const { return m_Status; }
  bool awaitsResult() const { return m_Status == Status::Rotating || m_Status == Status::ReadyToStop; }
  bool IsPrewining() const { return m_IsPrewining; }
  int SymbolAmount() const { return int(m_SymbolAryCVUI.size()); }
  Ref<CVUI_SymbolEx> GetSymbolEx(int index) const;  // none outside the strip

  ReelEvent Event_SymbolChanged, Event_SymbolSpecialPlay, Event_WheelBreakAndBound, Event_WheelBounding,
      Event_WheelStopped;
  Event<int, const SymbolInfos&> Event_GetWheelResult;  // in the order in which they enter
  std::optional<WheelRotateInfo> NowRotateInfo;

  int VisibleSymbolAmount = 3, OutOfTopSymbolAmount = 1, OutOfBottomSymbolAmount = 1;
  SymbolViews m_SymbolAryCVUI;                          // from the top, or the left
  RotateDirection m_Direction = RotateDirection::Down;  // a reel that runs up or left has to say so here, too
  FIELDS(VisibleSymbolAmount, OutOfTopSymbolAmount, OutOfBottomSymbolAmount, m_SymbolAryCVUI, m_Direction)

 protected:
  virtual void RotationMove() { moveBy(m_DirectVector * m_RotationSpeed); }
  virtual bool CheckOverSymbolChangingPos() const { return isPast(m_SymbolChangingPos); }
  virtual void PassTheSymbol(std::optional<SymbolInfomation>);  // none: the next of the fake strip
  virtual void beforeResultEnters() {}
  virtual void beforeBreak() {}
  virtual void place(Vec3 position);

  void moveBy(Vec3 way) { place(m_ThisLocalPosition + way); }
  bool isPast(Vec3 mark) const;
  bool hasFakeRotation() const { return bool(m_FakeRotCtrl); }
  bool entersAtFirstView() const {
    return m_Direction == RotateDirection::Down || m_Direction == RotateDirection::Right;
  }
  void shiftSymbols(std::optional<SymbolInfomation> entering);
  std::optional<SymbolInfomation> GetNextFakeSymbol();

  Vec3 m_OriginWheelPos, m_RotationDistance, m_SymbolChangingPos, m_ThisLocalPosition;
  std::deque<SymbolInfomation> m_ResultQueue;

 private:
  Routine Rotation();
  Routine BreakAndBound();
  SymbolInfomation nextResult();
  void showFakeRotation(bool);
  void blur(float);

  int m_iWheelIndex = 0, m_FakeWheelCurrentIndex = -1;
  Status m_Status = Status::Idle;
  Vec3 m_DirectVector;
  float m_RotationSpeed = 0;  // units a fixed step
  bool m_IsPrewining = false;
  SymbolInfos m_FakeWheelList;
  Ref<CVUI_WheelFakeRotControllerEx> m_FakeRotCtrl;
};

// Canned pictures of spinning strips, one for each reel of a block, that play in place of the symbols.
class CVUI_WheelFakeRotControllerEx : public Component {
 public:
  virtual void SetSingleFakeSpriteStart(int reel);  // from its beginning
  virtual void SetSingleFakeSpriteStop(int reel) { m_FakeAnimationAry.at(size_t(reel))->setActive(false); }
  void SetAllFakeSpritesEnable(bool);

  std::vector<Ref<Object>> m_FakeAnimationAry;  // each begins to play when it is shown
  FIELDS(m_FakeAnimationAry)

 protected:
  void onCreate() override { SetAllFakeSpritesEnable(false); }
};

// For whoever tunes reels without a server: three buttons call it.
class CVUITest_WheelManager : public Component {
 public:
  void init();
  void Spin();
  void stop() { start(stopOneByOne()); }

  std::vector<Ref<CVUI_WheelEx>> m_WheelAry;
  float StopGapTime = 0, BreakingTime = 0;
  FIELDS(m_WheelAry, StopGapTime, BreakingTime)
  METHODS(init, Spin, stop)

 private:
  Routine stopOneByOne();
};

}  // namespace QEB_GAME_EX
