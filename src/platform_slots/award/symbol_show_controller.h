#pragma once

#include "engine/scene/scene.h"
#include "platform_slots/award/symbol_show_rule.h"
#include "platform_slots/core/subscriptions.h"
#include "platform_slots/reels/wheel_block_controller.h"

namespace QEB_GAME_EX {

// What lies over the symbols of one block: a landing animation or a shine as a reel springs back, a win animation on
// the cells of a shown line, a copy above the reels' mask, and their sounds. Cells count with the hidden ones here.
class CVUI_SymbolShowPrefabCtrl : public Component {
 public:
  struct AnimaPrefabArgs {
    Ref<Object> m_AnimaPrefabTform;
    std::string m_sAudioKey;
    FIELDS(m_AnimaPrefabTform, m_sAudioKey)
  };
  struct SymbolShowSetting {
    int32_t m_iSymbolID = 0;
    bool m_bMultipleStopAudio = false, m_bOffClipping = false;
    int32_t m_iInitCreatPrefabCount = 5;
    Ref<Object> m_SymbolShinyPrefabTform;
    AnimaPrefabArgs m_StopWheelAnimaPrefabArgs, m_BingoAnimaPrefabArgs;
    FIELDS(m_iSymbolID, m_bMultipleStopAudio, m_bOffClipping, m_iInitCreatPrefabCount, m_SymbolShinyPrefabTform,
           m_StopWheelAnimaPrefabArgs, m_BingoAnimaPrefabArgs)
  };
  struct SymbolShowInfo {
    Ref<CVUI_SymbolEx> m_SymbolEx;  // of a symbol that has a setting
    Ref<Object> m_OffClippingTform, m_WheelStopAnimaPrefabTform, m_BingoAnimaPrefabTform;
  };

  virtual void ClearAllPrefab();
  void HideAnimaPrefab(int reel, int cell);
  void HideWheelStopAnimaPrefab();  // all landing animations
  void HideSymbol(int reel, int cell);
  void ClearAllTempAudio() { m_StopWheelPlayAudioKey.clear(); }
  SymbolShowInfo* GetTargetSymbolShowInfo(int reel, int cell);  // none outside

  Ref<Object> m_OffClippingSymbolTform, m_AnimaPrefabTform, m_SymbolShinyTform;  // the parents
  Ref<Pool> m_SymbolShowSpawnPool;
  Ref<SymbolShowPrefabRule> m_SymbolShowPrefabRule;
  Ref<CVUI_WheelBlockControllerEx> m_WheelBlockControllerEx;
  std::string m_sMutipleQuickAudioName = "special_stop_5", m_sMutipleAudioName = "special_stop";
  int32_t m_iMaxAudioLevel = 5;
  std::vector<SymbolShowSetting> m_SymbolShowSettingList;
  FIELDS(m_OffClippingSymbolTform, m_AnimaPrefabTform, m_SymbolShinyTform, m_SymbolShowSpawnPool,
         m_SymbolShowPrefabRule, m_WheelBlockControllerEx, m_sMutipleQuickAudioName, m_sMutipleAudioName,
         m_iMaxAudioLevel, m_SymbolShowSettingList)

 protected:
  void onCreate() override;

  // For games. Whose win animation a winning cell gets; none: it is passed over.
  virtual const SymbolShowSetting* winSettingOf(int reel, int cell, bool isSpecial);
  virtual void onCovered(int /*reel*/, int /*cell*/) {}  // by an animation or a copy
  virtual void PlayWheelStopAnimaPrefab(int32_t /*id*/, Object&, int /*reel*/, int /*cell*/) {}
  virtual void PlayBingoAnimaPrefab(int32_t id, Object&, int reel, int cell);  // a LittleSymbolShowCtrl gets the id
  virtual void showAgain(int reel, int cell);  // the copy or the symbol, when its animation has gone

  const SymbolShowSetting* settingOf(int32_t id) const;
  CVUI_SymbolEx& viewAt(int reel, int cell) const { return *m_WheelBlockControllerEx->GetSymbolByIndex(reel, cell); }

 private:
  using Animation = Ref<Object> SymbolShowInfo::*;
  template <class F>
  void forCells(F each);
  template <class F>
  void forVisibleCells(int reel, F each);
  void Init();
  void adopt(int reel);
  void CreatOffClippingTform(int reel, int cell);
  void OnPrepareSpin();
  void OnSingleWheelPrepareStopped(int reel, const SymbolViews&, bool& hasSound);
  bool queueStopSound(const SymbolShowSetting&);
  void showLanding(const SymbolShowSetting&, int reel, int cell);
  Ref<Object> CreateShinyPrefabs(const SymbolShowSetting&, CVUI_SymbolEx&);
  Object& cover(Animation, const Ref<Object>& shape, int reel, int cell);
  void MoveStopAnimWithWheelBound(int reel, Ref<Object> followed, std::vector<Ref<Object>> followers);
  void SpawnBingoAnimaPrefab(const ReelGrid& marks, bool isSpecial);
  void DeSpawnBingoAnimaPrefab(const ReelGrid& marks, bool isSpecial);
  void RuleBreak(int32_t id);
  bool isPlainQuickStop() const {
    return m_WheelBlockControllerEx->IsDoQuickStop() && !m_WheelBlockControllerEx->IsPrewin();
  }

  Ref<Object> m_EmptyUISpriteTform;
  std::vector<std::vector<SymbolShowInfo>> m_SymbolShowInfoAry;
  std::vector<std::string> m_StopWheelPlayAudioKey;  // stop sounds that wait, and win sounds that this spin has had
  int32_t m_iMultipleAudioLevel = 1;
  Subscriptions m_heard;
};

// A symbol's own picture as its win animation: it swells and shrinks, under a shine that turns.
class LittleSymbolShowCtrl : public Component {
 public:
  void ChangeSymbol(int32_t id);
  void ChangeDepth(int order);

  std::vector<int32_t> m_SymbolIDAry;
  std::vector<Ref<Picture>> m_SymbolSpriteAry;
  Ref<Image> m_SymbolImage, m_ShinyImage;
  bool m_IsShinySymbolImage = false;
  float m_fAnimeTime = 2, m_fSymbolLocalScale = 1, m_fSymbolZoomSpeed = 0.1f, m_fShinyAlphaSpeed = 10,
        m_fShinyRotationSpeed = 100, m_fDelayTime = 0;
  int32_t m_iAnimeCount = 2;
  FIELDS(m_SymbolIDAry, m_SymbolSpriteAry, m_SymbolImage, m_ShinyImage, m_IsShinySymbolImage, m_fAnimeTime,
         m_iAnimeCount, m_fSymbolLocalScale, m_fSymbolZoomSpeed, m_fShinyAlphaSpeed, m_fShinyRotationSpeed,
         m_fDelayTime)

 protected:
  void onEnable() override;
  void onFixed() override;

 private:
  float m_fDeltaTime = 0, m_fFilpFlop = 1, m_fDelayCountTime = 0, m_shine = 0;
};

}  // namespace QEB_GAME_EX
