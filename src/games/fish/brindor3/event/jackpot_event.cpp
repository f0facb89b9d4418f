#include "games/fish/brindor3/event/event_page.h"
#include "games/fish/brindor3/event/event_treasure.h"

namespace Brindor3::UI {

// Shows the jackpot event for as long as the server says: its page at once, and when that is closed the treasure, or
// the head of the king whom the event is about. A touch on either opens the page again.
class JackpotEvent : public Component {
 public:
  FIELDS(m_Page, m_Treasure, m_PopItem, m_LevelItem, m_BossHeads, m_OddsNote, m_TreasureNote, m_Network, m_Data)

 protected:
  void onStart() override {
    m_Page->closed.add({this, &JackpotEvent::showItem});
    m_Network->onJpPromoteNotify.add({this, &JackpotEvent::take});
    m_Network->onJpTreasureAck.add({m_Treasure.get(), &EventTreasure::ShowAward});
    m_Network->onJpWinner.add({m_Treasure.get(), &EventTreasure::MegaWinMsg});
    m_Network->onJpBarUpdate.add({this, [this](const Network::JpBarUpdate& bar) {
      m_Treasure->SyncBar(bar.m_iJPEnergyBar, bar.m_iJPGameState == Network::JpBarUpdate::CanOpen);
    }});
    take({});
  }

  void onUpdate() override {  // each level has its king
    const auto king = size_t(m_Data->level.m_BossLevelID);
    for (const Ref<Object>& item : {m_PopItem, m_LevelItem})
      if (item->activeSelf() && king < m_BossHeads.size()) item->first<Image>()->picture = m_BossHeads[king];
  }

 private:
  using Notice = Network::JpPromoteNotify;

  void take(const Notice& notice) {
    m_OddsNote->setActive(notice.m_cPromote == Notice::PopupEvent);
    m_TreasureNote->setActive(notice.m_cPromote == Notice::TreasureEvent);
    if (!notice.isOn()) return hideItems();
    if (notice.m_cPromote == Notice::TreasureEvent) m_Treasure->SyncBar(notice.m_iEnergyBar, false);
    const bool isLevelEvent = notice.m_cPromote == Notice::LevelPopupEvent;
    m_Page->Show(isLevelEvent ? "EventInfo.jpg" : "Event.jpg", !isLevelEvent);
  }

  void hideItems() {
    m_Treasure->Toggle(false);
    for (const Ref<Object>& item : {m_PopItem, m_LevelItem}) item->setActive(false);
  }

  void showItem() {
    const Notice& notice = m_Data->jpPromoteNotify;
    hideItems();
    if (notice.m_cPromote == Notice::TreasureEvent) m_Treasure->Toggle(true);
    m_PopItem->setActive(notice.m_cPromote == Notice::PopupEvent);
    m_LevelItem->setActive(notice.m_cPromote == Notice::LevelPopupEvent);
  }

  Ref<EventPage> m_Page;
  Ref<EventTreasure> m_Treasure;
  Ref<Object> m_PopItem, m_LevelItem;
  Ref<Object> m_OddsNote, m_TreasureNote;  // on the page of odds; on the event's page
  std::vector<Ref<Picture>> m_BossHeads;   // by king
  Ref<Network::NetworkManager> m_Network;
  Ref<GameData> m_Data;
};

}  // namespace Brindor3::UI

REGISTER_COMPONENT(Brindor3::UI::JackpotEvent)
