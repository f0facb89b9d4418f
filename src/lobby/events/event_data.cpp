#include "lobby/events/event_data.h"

#include "app/main/check_version.h"
#include "app/text/localization_system.h"
#include "framework/game/ui/effects.h"
#include "lobby/events/event_panels.h"
#include "lobby/events/event_records.h"

REGISTER_COMPONENT(PuzzleNameConfig)
REGISTER_COMPONENT(Event_BRD4LabelCtrl)

[[maybe_unused]] static const bool kReadsVersionList = [] {
  const auto onNumber = [](const char* element, void (*take)(int32_t number, int32_t item)) {
    CheckVersion::feature(element).add([take](const std::string& written, int32_t item) {
      if (int64_t number = 0; text::parse(written, number)) take(int32_t(number), item);
    });
  };
  onNumber("BRD4_EventType", [](int32_t type, int32_t) {
    auto& data = BRD4_LobbyEventData::Instance();
    data.m_iListedType = data.m_iEventType = type;
  });
  onNumber("BRD4_EventPuzzleType", [](int32_t id, int32_t item) {
    auto& ids = BRD4_LobbyEventData::Instance().m_arrPuzzleImageID;
    if (size_t(item) < ids.size()) ids[size_t(item)] = id;
  });
  onNumber("BRD4_PromoteRoundNumber",
           [](int32_t round, int32_t) { Event_BRD4GetRecord::m_iPromoteRoundNumber = round; });
  onNumber("Slot_EventType", [](int32_t type, int32_t) { Event_SlotLobbyCtrl::m_iEventType = type; });
  CheckVersion::feature("BRD3EventUrl").add([](const std::string& url, int32_t) { Event_BRD3GetRecord::m_sUrl = url; });
  return true;
}();

void Event_BRD4LabelCtrl::setLabel(const NewEventSet& set) {
  const auto fullAlpha = [](Color c) { return Color{c.r, c.g, c.b, 1}; };
  m_txt->text = m_shadow->text = LocalizationSystem::GetLocalizedValue(set.m_strEvent);
  m_bgTop->color = fullAlpha(set.m_colorLabelBG_Top);
  m_bgBottom->color = fullAlpha(set.m_colorLabelBG_Bot);
  pX_TextGradient& letters = *m_txt->object().get<pX_TextGradient>();
  letters.topColor = fullAlpha(set.m_colorLabelText_Top);
  letters.bottomColor = fullAlpha(set.m_colorLabelText_Bot);
  m_shadow->object().setActive(set.m_bShadow);
  m_shadow->color = fullAlpha(set.m_colorShadow);
  m_shadow->object().setPos(m_txt->object().pos() + Vec3{float(set.m_iShadowDstX), float(set.m_iShadowDstY)});
}
