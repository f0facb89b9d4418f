#pragma once

#include "games/table/baccarat/model_ctrl.h"
#include "games/table/baccarat/poker_see_mgr.h"
#include "games/table/common/cards/card_box.h"
#include "games/table/common/cards/table_card.h"

// Moves the six cards on the cloth in step with the dealer, and keeps the shoe and the pile of used cards.
class Baccarat_PokerMoveCtrl : public Component {
 public:
  enum DelayIndex {
    Deal4CardNumFirst,
    Deal4CardNumSecond,
    Open4Player,
    Open4Banker,
    OpenPlayerAdd,
    OpenBankerAdd,
    SameDealCardNum,
    OpenSameDealPlayer,
    OpenSameDealBanker,
    OpenDifferDealPlayer,
    OpenDifferDealBanker,
    ReturnDeal4,
    ReturnPlayer,
    ReturnBanker,
    ReturnAll
  };
  Ref<Baccarat_ModelCtrl> m_ModelCtrl;
  Ref<Baccarat_PokerSeeMgr> m_PokerSeeMgr;
  Ref<Baccarat_AudioManager> audio;
  Ref<table::CardBox> m_CardBox;
  Ref<Object> pile;
  std::vector<Ref<table::TableCard>> cards;  // by place; each is called like the dealer's cue that deals it
  std::vector<float> m_fDelayTimeList;
  std::vector<float> m_Open4PokerTime;  // before each of the four cards
  float m_fOpenAddPokerTime = 0.9f, m_fOpenAllAddBPokerTime = 1.6f, m_fReturnTime = 0.2f;

  Wait delay(DelayIndex index) const { return seconds(m_fDelayTimeList[index]); }
  void setCards(baccarat::Sides);  // of the large cards, too
  void HideTablePoker();

  // Each sets the dealer going; whoever calls it waits for her.
  void Open4Poker();
  void openAdd(int side);
  void OpenAllAdd();
  DelayIndex returnDeal(baccarat::ADDTYPE);  // gives the wait until the cards are together

  void showShoe(int32_t cardsLeft, int32_t resetNum);  // as a round begins
  void countOff(int32_t cards) { CardLeftNumUpdate(m_iCardRemainNum - cards); }
  void ResetCard();
  int32_t cardsLeft() const { return m_iCardRemainNum; }
  bool m_bCheatType = false;  // the server's cards do not come from its shoe: the count stands still

  FIELDS(m_ModelCtrl, m_PokerSeeMgr, audio, m_CardBox, pile, sized(cards, 6), sized(m_fDelayTimeList, 15),
         sized(m_Open4PokerTime, 4), m_fOpenAddPokerTime, m_fOpenAllAddBPokerTime, m_fReturnTime)

 protected:
  void onCreate() override { m_ModelCtrl->cue.add({this, &Baccarat_PokerMoveCtrl::onCue}); }

 private:
  void onCue(std::string cue);
  Routine open(std::vector<baccarat::Place>, std::vector<float> waits);
  Routine takeBack(std::vector<baccarat::Place>);
  void CardLeftNumUpdate(int32_t iCardNum);

  std::array<Ref<Picture>, baccarat::kPlaces> m_faces;
  int32_t m_iCardRemainNum = table::CardBox::kFullShoe, m_iResetNum = 0;
};
