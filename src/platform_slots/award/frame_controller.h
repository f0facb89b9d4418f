#pragma once

#include "engine/scene/scene.h"
#include "platform_slots/core/slot_gdk.h"

namespace QEB_GAME_EX {

class WheelblockCtrlExBase;

// Shows the won lines of one block for the award controller, which relies on three things: the facade's
// Event_BingoFrameEnd comes once the win effect may begin, m_OneBingoLineShowFinish after the first step or pass, and
// AllStop may be called at any time.
class FrameControllerExBase : public Component {
 public:
  virtual void InitAndStart(const std::vector<BingoArgs>&, Ref<WheelblockCtrlExBase>, const AwardData&) = 0;
  virtual void ShowSymbolAnim(const ReelGrid&, Ref<WheelblockCtrlExBase>, bool isSpecialSymbol) = 0;
  virtual void StopSymbolAnim(const ReelGrid&, bool isSpecialSymbol) = 0;
  virtual void StopSGSymbolAnim() = 0;
  virtual void AllStop() = 0;
  void frame(const ReelGrid&, Ref<WheelblockCtrlExBase>);  // these cells, until anything else is shown

  Event<> m_OneBingoLineShowFinish;
  Ref<Pool> m_BingoFramePool;
  Ref<Object> m_BingoFramePrefab;
  FIELDS(m_BingoFramePool, m_BingoFramePrefab)

 protected:
  void onStart() override { gdk().Event_FrameCtrlInit(*this); }
  std::vector<Ref<Object>> spawnFrames(const ReelGrid&, Ref<Object> parent);  // over the marked cells of the block

  Ref<WheelblockCtrlExBase> m_WheelBlocksCtrl;
  std::vector<BingoArgs> m_BingoArgsList;
};

// Frames all won lines together, then each with its symbols' animations, round and round.
class FrameControllerEx : public FrameControllerExBase {
 public:
  ENUM(ShowMode, int32_t, Single, ShowAll, ShowAllAndKeep)

  void InitAndStart(const std::vector<BingoArgs>&, Ref<WheelblockCtrlExBase>, const AwardData&) override;
  void ShowSymbolAnim(const ReelGrid&, Ref<WheelblockCtrlExBase>, bool isSpecialSymbol) override;
  void StopSymbolAnim(const ReelGrid&, bool isSpecialSymbol) override;
  void StopSGSymbolAnim() override;
  void AllStop() override;
  void HideBingoFrame();

  ShowMode m_ShowMode = Single;
  bool m_bRepeat = true;
  float m_fShowBingoLineTime = 2, m_fHideBingoLineTime = 0.5f;
  Vec2 m_RectSize;
  FIELDS_ON(FrameControllerExBase, m_ShowMode, m_bRepeat, m_fShowBingoLineTime, m_fHideBingoLineTime, m_RectSize)

 protected:
  virtual void showStep(size_t step, bool isSpecialGame);  // 0: all lines; else the line before that number
  virtual size_t firstRepeatedStep() const { return 0; }
  void showFrames(const ReelGrid&);

  std::vector<ReelGrid> m_ShowFrameList;

 private:
  Routine showSteps(bool isSpecialGame);
  ReelGrid m_ShowingSymbolAnimList;
};

// The same with dimmed symbols around the win, a lamp for each line, and each line's win told to the platform's bar.
// All lines together are shown once.
class Plexa_FrameControllerEx : public FrameControllerEx {
 public:
  struct WheelImgCtrl {
    std::vector<Ref<Image>> ReelImg;  // with the one above the window
    FIELDS(ReelImg)
  };
  static inline Callback<void(std::string, int32_t)> m_cbPlatformSingleLineInfomation;  // win; line from 1, scatters -1
  static inline Event<> FrameLightOffCB;  // the platform: a spin or a special game begins

  void AllStop() override;
  void LightBulbOff();
  void SymbolOff() { colourSymbols(m_clSemitransparent); }

  int32_t ScatterSymbolID = 2;
  std::vector<WheelImgCtrl> m_aryWheelImgCtrl;
  Color m_clSemitransparent{1, 1, 1, 0.5f}, m_clOgitransparent;
  std::vector<Ref<Panel>> m_cvgLightBulb;  // by line id
  float m_intLightOn = 1, m_intLightOff = 0;
  FIELDS_ON(FrameControllerEx, ScatterSymbolID, m_aryWheelImgCtrl, m_clSemitransparent, m_clOgitransparent,
            m_cvgLightBulb, m_intLightOn, m_intLightOff)

 protected:
  void onCreate() override;
  void showStep(size_t step, bool isSpecialGame) override;
  size_t firstRepeatedStep() const override { return 1; }

 private:
  void colourSymbols(Color);
  void light(const BingoArgs&);
  Subscriptions m_heard;
};

// On a frame's template: two glints run round it, twice.
class BingoFrameCtrl : public Component {
 public:
  void Setting(Vec2 size) { m_BingoImage->object().setSize(size); }
  void PlayBingo();

  Ref<Image> m_BingoImage;
  Ref<Object> m_EffectR, m_EffectL;
  float m_HeightSpeed = 0.2f, m_WidthSpeed = 0.25f;  // seconds for an edge
  FIELDS(m_BingoImage, m_EffectR, m_EffectL, m_HeightSpeed, m_WidthSpeed)

 private:
  void run(const Ref<Object>& glint, Vec3 corner);
};

}  // namespace QEB_GAME_EX
