/*
 * Lays pooled animations, shines and unmasked copies over the symbols of a wheel block, plays
 * their sounds and gives everything back before the next spin. The block's events drive it: a
 * spin's start clears the cells, a stopping reel gets landing effects, and shown lines get win
 * animations. m_SymbolShowInfoAry records what covers each cell, and a cell takes part in wins
 * only once adopt or showLanding has set its m_SymbolEx. A second, self-contained component pulses
 * a symbol's own picture.
 */
#include "platform_slots/award/symbol_show_controller.h"

#include <algorithm>
#include <map>

#include "platform_slots/core/scene_host.h"
#include "platform_slots/core/slot_audio_manager.h"
#include "platform_slots/core/slot_base_func.h"

REGISTER_COMPONENT(QEB_GAME_EX::CVUI_SymbolShowPrefabCtrl)
REGISTER_COMPONENT(QEB_GAME_EX::LittleSymbolShowCtrl)

namespace QEB_GAME_EX {

using SymbolShow = CVUI_SymbolShowPrefabCtrl;

template <class F>
void SymbolShow::forCells(F each) {
  for (size_t reel = 0; reel < m_SymbolShowInfoAry.size(); ++reel)
    for (size_t cell = 0; cell < m_SymbolShowInfoAry[reel].size(); ++cell)
      each(int(reel), int(cell), m_SymbolShowInfoAry[reel][cell]);
}

template <class F>
void SymbolShow::forVisibleCells(int reel, F each) {
  // Cell indexes include the hidden symbols at the top: with 1 hidden there and 3 visible, the
  // visible cells are 1, 2 and 3.
  const CVUI_WheelEx& wheel = m_WheelBlockControllerEx->wheel(reel);
  for (int row = 0; row < wheel.VisibleSymbolAmount; ++row)
    each(wheel.OutOfTopSymbolAmount + row, viewAt(reel, wheel.OutOfTopSymbolAmount + row));
}

void SymbolShow::onCreate() {
  CVUI_WheelBlockControllerEx& block = *m_WheelBlockControllerEx;
  // One entry for each symbol of the reel, hidden ones included, so cell indexes fit without
  // conversion.
  for (const Ref<CVUI_WheelEx>& reel : block.WheelAry) m_SymbolShowInfoAry.emplace_back(reel->SymbolAmount());
  const auto adoptAll = [this] {
    for (int reel = 0; reel < m_WheelBlockControllerEx->WheelAmount(); ++reel) adopt(reel);
  };
  // Init must run before the cells are adopted, because copies are spawned from
  // m_EmptyUISpriteTform, which it creates.
  m_heard.add(SceneHost::s_Event_AfterStartGameRequest, {this, [this, adoptAll] { Init(), adoptAll(); }});
  m_heard.add(SceneHost::s_Event_AfterStartGameRequestOnNotReload,
              {this, [this, adoptAll] { ClearAllPrefab(), adoptAll(); }});
  block.Event_PrepareSpin.add({this, &SymbolShow::OnPrepareSpin});
  block.Event_CheckAndShowCustomStopEffect.add({this, &SymbolShow::OnSingleWheelPrepareStopped});
  block.Event_SingleWheelStopped.add({this, [this](int32_t, int reel, const SymbolViews&) { adopt(reel); }});
  block.Event_ShowBingo.add({this, &SymbolShow::SpawnBingoAnimaPrefab});
  block.Event_StopBingo.add({this, &SymbolShow::DeSpawnBingoAnimaPrefab});
  m_SymbolShowPrefabRule->RuleBreak.add({this, &SymbolShow::RuleBreak});
}

void SymbolShow::Init() {
  m_EmptyUISpriteTform = scene::create("OffClippingPrefab", m_OffClippingSymbolTform);
  m_EmptyUISpriteTform->setActive(false);
  m_EmptyUISpriteTform->add<Image>();
  std::map<Object*, int32_t> ahead;
  for (const SymbolShowSetting& setting : m_SymbolShowSettingList)
    for (const AnimaPrefabArgs& args : {setting.m_StopWheelAnimaPrefabArgs, setting.m_BingoAnimaPrefabArgs})
      while (args.m_AnimaPrefabTform && ahead[args.m_AnimaPrefabTform.get()]++ < setting.m_iInitCreatPrefabCount)
        m_SymbolShowSpawnPool->spawn(args.m_AnimaPrefabTform, {}, m_AnimaPrefabTform);
  // They go back only now; returned one by one, the same instance could serve each spawn above.
  m_SymbolShowSpawnPool->despawnAll();
}

const SymbolShow::SymbolShowSetting* SymbolShow::settingOf(int32_t id) const {
  const auto setting = std::ranges::find(m_SymbolShowSettingList, id, &SymbolShowSetting::m_iSymbolID);
  return setting == m_SymbolShowSettingList.end() ? nullptr : &*setting;
}

SymbolShow::SymbolShowInfo* SymbolShow::GetTargetSymbolShowInfo(int reel, int cell) {
  if (size_t(reel) >= m_SymbolShowInfoAry.size() || size_t(cell) >= m_SymbolShowInfoAry[size_t(reel)].size())
    return nullptr;
  return &m_SymbolShowInfoAry[size_t(reel)][size_t(cell)];
}

void SymbolShow::adopt(int reel) {
  forVisibleCells(reel, [&](int cell, CVUI_SymbolEx& view) {
    const SymbolShowSetting* setting = settingOf(view.id());
    SymbolShowInfo& info = *GetTargetSymbolShowInfo(reel, cell);
    // A copy that showLanding has already made is kept: the reel's stop event comes here as well,
    // and a second copy would push the first out of the record.
    if (!setting || info.m_OffClippingTform || !view.object().active()) return;
    info.m_SymbolEx = view;
    if (setting->m_bOffClipping) CreatOffClippingTform(reel, cell);
  });
}

void SymbolShow::CreatOffClippingTform(int reel, int cell) {
  CVUI_SymbolEx& view = viewAt(reel, cell);
  const auto copy = SlotBaseFunc::spawnAt(*m_SymbolShowSpawnPool, m_EmptyUISpriteTform, m_OffClippingSymbolTform,
                                          view.object().worldPos());
  copy->get<Image>()->picture = view.GetSprite();
  copy->get<Image>()->depth = view.GetOrder();
  copy->setSize(view.object().size());
  view.Hide();
  GetTargetSymbolShowInfo(reel, cell)->m_OffClippingTform = copy;
  onCovered(reel, cell);
}

// --- landing

void SymbolShow::OnPrepareSpin() {
  m_iMultipleAudioLevel = 1;
  m_SymbolShowPrefabRule->Reset();
  ClearAllPrefab();
  // The list also names win sounds already played, so clearing it lets them sound again in the new
  // spin.
  ClearAllTempAudio();
}

void SymbolShow::OnSingleWheelPrepareStopped(int reel, const SymbolViews&, bool& hasSound) {
  std::vector<int32_t> ids;
  forVisibleCells(reel, [&ids](int, CVUI_SymbolEx& view) { ids.push_back(view.id()); });
  m_SymbolShowPrefabRule->SetSingleWheelData(reel, ids);

  const SymbolShowPrefabRule::SymbolReplaceSetting* other = nullptr;  // holds for the cells below, too
  forVisibleCells(reel, [&](int cell, CVUI_SymbolEx& view) {
    const SymbolShowSetting* setting = settingOf(view.id());
    if (!setting || !m_SymbolShowPrefabRule->CheckSymbolShow(reel, view.id())) return;
    if (const auto* own = m_SymbolShowPrefabRule->GetReplaceSymbolData(view.id())) other = own;
    const auto* heard =
        other && other->m_bUseReplaceSymbolWheelStopAudio ? settingOf(other->m_iReplaceSymbolId) : setting;
    if (heard && queueStopSound(*heard)) hasSound = true;
    if (view.object().active()) showLanding(*setting, reel, cell);
  });

  // In a plain quick stop the keys gather until the last reel, where each sounds once; otherwise
  // each reel plays its own.
  if (!isPlainQuickStop() || reel == m_WheelBlockControllerEx->WheelAmount() - 1)
    for (const std::string& key : std::exchange(m_StopWheelPlayAudioKey, {})) audio::once(key);
  if (hasSound) m_iMultipleAudioLevel = std::min(m_iMaxAudioLevel, m_iMultipleAudioLevel + 1);
}

bool SymbolShow::queueStopSound(const SymbolShowSetting& setting) {
  // For settings with m_bMultipleStopAudio and the default names, the first sounding reel queues
  // special_stop_1 and the next special_stop_2, while a plain quick stop uses special_stop_5
  // throughout.
  const std::string key = !setting.m_bMultipleStopAudio ? setting.m_StopWheelAnimaPrefabArgs.m_sAudioKey
                          : isPlainQuickStop()          ? m_sMutipleQuickAudioName
                                               : m_sMutipleAudioName + "_" + std::to_string(m_iMultipleAudioLevel);
  // A repeated key is queued once, yet the result is still true, since the symbol does have a
  // sound.
  if (!key.empty() && !std::ranges::count(m_StopWheelPlayAudioKey, key)) m_StopWheelPlayAudioKey.push_back(key);
  return !key.empty();
}

void SymbolShow::showLanding(const SymbolShowSetting& setting, int reel, int cell) {
  const Ref<Object> landing = setting.m_StopWheelAnimaPrefabArgs.m_AnimaPrefabTform;
  if (!landing && !setting.m_SymbolShinyPrefabTform) return;
  CVUI_SymbolEx& view = viewAt(reel, cell);
  SymbolShowInfo& info = *GetTargetSymbolShowInfo(reel, cell);
  info.m_SymbolEx = view;
  if (setting.m_bOffClipping) CreatOffClippingTform(reel, cell);
  Ref<Object> shine;
  // The other branch can rely on a landing shape: without one, the check at the top has made sure
  // that there is a shine.
  if (setting.m_SymbolShinyPrefabTform && (isPlainQuickStop() || !landing))
    shine = CreateShinyPrefabs(setting, view);
  else
    PlayWheelStopAnimaPrefab(view.id(), cover(&SymbolShowInfo::m_WheelStopAnimaPrefabTform, landing, reel, cell), reel,
                             cell);
  // The covers hang under parents of their own, so they must be moved along with the symbol's
  // object while the reel springs back.
  MoveStopAnimWithWheelBound(reel, view.object(), {shine, info.m_WheelStopAnimaPrefabTform, info.m_OffClippingTform});
}

Ref<Object> SymbolShow::CreateShinyPrefabs(const SymbolShowSetting& setting, CVUI_SymbolEx& view) {
  constexpr float kSeconds = 0.3f;
  const auto shine = SlotBaseFunc::spawnAt(*m_SymbolShowSpawnPool, setting.m_SymbolShinyPrefabTform, m_SymbolShinyTform,
                                           view.object().worldPos());
  const Ref<Image> image = shine->first<Image>();
  // The shine goes back by itself after 0.3 seconds, or at once if it has no Image. It is not
  // recorded in the cell, so HideAnimaPrefab does not reach it.
  m_SymbolShowSpawnPool->despawn(shine, image ? kSeconds : 0);
  if (!image) return {};
  image->color.a = 0.8f;
  tween::fade(image, 0, kSeconds);
  return shine;
}

Object& SymbolShow::cover(Animation kind, const Ref<Object>& shape, int reel, int cell) {
  const auto animation =
      SlotBaseFunc::spawnAt(*m_SymbolShowSpawnPool, shape, m_AnimaPrefabTform, viewAt(reel, cell).object().worldPos());
  GetTargetSymbolShowInfo(reel, cell)->*kind = animation;
  HideSymbol(reel, cell);
  onCovered(reel, cell);
  return *animation;
}

// A follower that goes back to the pool meanwhile may serve another cell.
void SymbolShow::MoveStopAnimWithWheelBound(int reel, Ref<Object> followed, std::vector<Ref<Object>> followers) {
  const CVUI_WheelBlockControllerEx& block = *m_WheelBlockControllerEx;
  const float secs = block.wheel(reel).NowRotateInfo.value_or(block.NowRotateInfo).BreakAndBoundTime;
  for (const Ref<Object>& follower : followers) {
    if (!follower) continue;
    // A pooled object may still carry a follow tween from an earlier cell, and the two would pull
    // it to different places.
    tween::killOn(follower);
    tween::value(follower, 0, 1, secs, [follower, followed](float) {
      follower->setWorldPos(followed->worldPos());
    }).clock(By::Real);
  }
}

void SymbolShow::RuleBreak(int32_t id) {
  m_iMultipleAudioLevel = 1;
  forCells([&](int reel, int cell, const SymbolShowInfo& info) {
    if (info.m_SymbolEx && info.m_SymbolEx->id() == id) HideAnimaPrefab(reel, cell);
  });
}

// --- wins

const SymbolShow::SymbolShowSetting* SymbolShow::winSettingOf(int reel, int cell, bool) {
  return settingOf(viewAt(reel, cell).id());
}

void SymbolShow::PlayBingoAnimaPrefab(int32_t id, Object& animation, int, int) {
  if (const auto little = animation.get<LittleSymbolShowCtrl>()) little->ChangeSymbol(id);
}

void SymbolShow::SpawnBingoAnimaPrefab(const ReelGrid& marks, bool isSpecial) {
  std::string key;
  forMarked(marks, [&](int reel, int row) {
    if (marks[size_t(reel)][size_t(row)] != 1 || reel >= m_WheelBlockControllerEx->WheelAmount()) return;
    const int cell = row + m_WheelBlockControllerEx->wheel(reel).OutOfTopSymbolAmount;
    const SymbolShowInfo* info = GetTargetSymbolShowInfo(reel, cell);
    const SymbolShowSetting* setting = info && info->m_SymbolEx ? winSettingOf(reel, cell, isSpecial) : nullptr;
    if (!setting) return;
    // The landing animation goes first, so that the cell holds one animation at a time;
    // HideAnimaPrefab removes only one per call.
    HideAnimaPrefab(reel, cell);
    const auto& [shape, sound] = setting->m_BingoAnimaPrefabArgs;
    if (shape)
      PlayBingoAnimaPrefab(setting->m_iSymbolID, cover(&SymbolShowInfo::m_BingoAnimaPrefabTform, shape, reel, cell),
                           reel, cell);
    // The last marked cell with a sound decides, so a call plays one sound at most.
    if (!sound.empty()) key = sound;
  });
  // A line shown again in a loop stays silent, because its key remains in the list until that is
  // cleared.
  if (key.empty() || std::ranges::count(m_StopWheelPlayAudioKey, key)) return;
  audio::once(key);
  m_StopWheelPlayAudioKey.push_back(key);
}

void SymbolShow::DeSpawnBingoAnimaPrefab(const ReelGrid& marks, bool) {
  // Empty marks mean all cells, unless the scene is ready to enter SG; then the animations stay,
  // as forMarked has no cells to visit either.
  if (marks.empty() && !sceneHost().IsReadyToEnterSG())
    forCells([this](int reel, int cell, auto&) { HideAnimaPrefab(reel, cell); });
  forMarked(marks, [&](int reel, int row) {
    if (marks[size_t(reel)][size_t(row)] == 1 && reel < m_WheelBlockControllerEx->WheelAmount())
      HideAnimaPrefab(reel, row + m_WheelBlockControllerEx->wheel(reel).OutOfTopSymbolAmount);
  });
}

// --- clearing

void SymbolShow::HideAnimaPrefab(int reel, int cell) {
  SymbolShowInfo* info = GetTargetSymbolShowInfo(reel, cell);
  if (!info) return;
  Ref<Object>& animation =
      info->m_WheelStopAnimaPrefabTform ? info->m_WheelStopAnimaPrefabTform : info->m_BingoAnimaPrefabTform;
  if (!animation) return;
  tween::killOn(animation);
  m_SymbolShowSpawnPool->despawn(std::exchange(animation, nullptr));
  showAgain(reel, cell);
}

void SymbolShow::showAgain(int reel, int cell) {
  // The symbol stays hidden while it has a copy, or both would be seen.
  if (const Ref<Object> copy = GetTargetSymbolShowInfo(reel, cell)->m_OffClippingTform)
    copy->setActive(true);
  else
    viewAt(reel, cell).Show();
}

void SymbolShow::HideWheelStopAnimaPrefab() {
  forCells([this](int reel, int cell, const SymbolShowInfo& info) {
    if (info.m_WheelStopAnimaPrefabTform) HideAnimaPrefab(reel, cell);
  });
}

void SymbolShow::HideSymbol(int reel, int cell) {
  const SymbolShowInfo* info = GetTargetSymbolShowInfo(reel, cell);
  if (info && info->m_OffClippingTform) info->m_OffClippingTform->setActive(false);
  if (info && info->m_SymbolEx) info->m_SymbolEx->Hide();
}

void SymbolShow::ClearAllPrefab() {
  forCells([this](int reel, int cell, SymbolShowInfo& info) {
    if (!info.m_SymbolEx) return;
    HideAnimaPrefab(reel, cell);
    // HideAnimaPrefab may have brought back just the copy, so the symbol itself is shown here,
    // before the record that leads to it is wiped. Copies and shines go back with despawnAll.
    info.m_SymbolEx->Show();
    info = {};
  });
  m_SymbolShowSpawnPool->despawnAll();
}

// --- the little symbol

void LittleSymbolShowCtrl::ChangeSymbol(int32_t id) {
  // The two arrays pair by index, and at() throws if there are fewer pictures than ids. An unknown
  // id keeps the present picture.
  const size_t i = size_t(std::ranges::find(m_SymbolIDAry, id) - m_SymbolIDAry.begin());
  if (i == m_SymbolIDAry.size()) return;
  m_SymbolImage->picture = m_SymbolSpriteAry.at(i);
  if (m_IsShinySymbolImage && m_ShinyImage) m_ShinyImage->picture = m_SymbolImage->picture;
}

void LittleSymbolShowCtrl::ChangeDepth(int order) {
  m_SymbolImage->depth = order;
  if (m_IsShinySymbolImage && m_ShinyImage) m_ShinyImage->depth = order + 100;
}

void LittleSymbolShowCtrl::onEnable() {
  const Vec3 size = Vec3{1, 1, 1} * m_fSymbolLocalScale;
  // The pool reuses instances, so each showing must start afresh, growing from its base size.
  m_fDeltaTime = m_fDelayCountTime = m_shine = 0;
  m_fFilpFlop = 1;
  m_SymbolImage->object().setScale(size);
  if (!m_ShinyImage) return;
  m_ShinyImage->color.a = 0;
  m_ShinyImage->object().setScale(size);
}

void LittleSymbolShowCtrl::onFixed() {
  const float dt = Clock::fixedDt, way = dt * m_fFilpFlop;
  // Counts down the pause. With a step of 0.02 and no pause it reaches -0.02 and goes on; a pause
  // of 0.1 skips about five steps.
  if ((m_fDelayCountTime -= dt) > -dt) return;
  Object& symbol = m_SymbolImage->object();
  symbol.setScale(symbol.scale() + Vec3{1, 1, 0} * (way * m_fSymbolZoomSpeed));
  if (m_ShinyImage) {
    m_ShinyImage->object().setAngles(m_ShinyImage->object().angles() + Vec3{0, 0, dt * m_fShinyRotationSpeed});
    // m_shine itself runs on past the clamp. By default it climbs to about 10 in a half of 1
    // second, so alpha is full after 0.1 seconds and fades only in the last 0.1 seconds of
    // shrinking.
    m_ShinyImage->color.a = std::clamp(m_shine += way * m_fShinyAlphaSpeed, 0.f, 1.f);
  }
  m_fDelayCountTime = 0;
  // Each half lasts 2 / 2 = 1 second by default, so the scale goes from 1 to about 1.1 and back.
  if ((m_fDeltaTime += dt) < m_fAnimeTime / float(m_iAnimeCount)) return;
  m_fDeltaTime = 0;
  m_fFilpFlop = -m_fFilpFlop;
  // The pause comes after a full swell and shrink, not between them.
  if (m_fFilpFlop > 0) m_fDelayCountTime = m_fDelayTime;
}

}  // namespace QEB_GAME_EX
