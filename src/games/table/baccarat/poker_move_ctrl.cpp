#include "games/table/baccarat/poker_move_ctrl.h"

REGISTER_COMPONENT(Baccarat_ModelCtrl)
REGISTER_COMPONENT(Baccarat_PokerMoveCtrl)

using namespace baccarat;

void Baccarat_PokerMoveCtrl::setCards(Sides sides) {
  for (size_t place = 0; place < kPlaces; ++place) {
    const table::DrawingInfo& side = sides[place / kCardsOfSide];
    const table::Card card = place % kCardsOfSide < side.count() ? side.card(place % kCardsOfSide) : table::Card{-1};
    m_faces[place] = card.exists() ? table::cardFace(card.suit, card.rank) : nullptr;
    m_PokerSeeMgr->cards[place]->setFace(m_faces[place],
                                         card.exists() ? table::cardPips(card.suit, card.rank) : nullptr);
  }
}

void Baccarat_PokerMoveCtrl::HideTablePoker() {
  stopAll();
  for (const auto& card : cards) card->hide();
}

void Baccarat_PokerMoveCtrl::onCue(std::string cue) {
  if (cue == "Deal1") audio->play(Audio::Deal1);
  if (cue == "Deal2") audio->play(Audio::Deal2, Audio::MoreEffects);
  for (const auto& card : cards) {
    if (card->object().name != cue) continue;
    card->dealFrom(m_CardBox->object(), 0.3f);
    audio->play(Audio::oneOf(Audio::Deal3, Audio::Deal4), Audio::MoreEffects);
  }
}

void Baccarat_PokerMoveCtrl::Open4Poker() {
  m_ModelCtrl->SetModelAni(Model::Open4);
  start(open({PL, PR, BL, BR}, m_Open4PokerTime));
}

void Baccarat_PokerMoveCtrl::openAdd(int side) {
  m_ModelCtrl->SetModelAni(side == BetNum_Player ? Model::OpenPlayer : Model::OpenBanker);
  start(open({thirdOf(side)}, {m_fOpenAddPokerTime}));
}

void Baccarat_PokerMoveCtrl::OpenAllAdd() {
  m_ModelCtrl->SetModelAni(Model::OpenAll);
  start(open({PA, BA}, {m_fOpenAddPokerTime, m_fOpenAllAddBPokerTime}));
}

Routine Baccarat_PokerMoveCtrl::open(std::vector<Place> places, std::vector<float> waits) {
  for (size_t i = 0; i < places.size(); ++i) {
    co_await seconds(waits[i]);
    cards[places[i]]->turnUp(m_faces[places[i]]);
    m_PokerSeeMgr->cards[places[i]]->OpenPoker();
    audio->play(Audio::oneOf(Audio::Open1, Audio::Open2));
  }
}

Baccarat_PokerMoveCtrl::DelayIndex Baccarat_PokerMoveCtrl::returnDeal(ADDTYPE type) {
  const auto with = [this](Model::ModelActType gesture, std::vector<Place> places, DelayIndex wait) {
    m_ModelCtrl->SetModelAni(gesture);
    start(takeBack(std::move(places)));
    return wait;
  };
  if (type == ADDTYPE::Non) return with(Model::Return4, {PL, PR, BL, BR}, ReturnDeal4);
  if (type == ADDTYPE::Player) return with(Model::ReturnPlayer, {PA, PL, PR, BL, BR}, ReturnPlayer);
  if (type == ADDTYPE::Banker) return with(Model::ReturnBanker, {PL, PR, BL, BR, BA}, ReturnBanker);
  return with(Model::ReturnAll, {PA, PL, PR, BL, BR, BA}, ReturnAll);
}

Routine Baccarat_PokerMoveCtrl::takeBack(std::vector<Place> places) {
  for (const Place place : places) {
    co_await seconds(m_fReturnTime);
    cards[place]->sweepTo(pile, 0.5f);
    audio->play(Audio::oneOf(Audio::PutAway1_1, Audio::PokerSoundIndex(Audio::PutAway1_6 - 1)));
  }
}

void Baccarat_PokerMoveCtrl::showShoe(int32_t cardsLeft, int32_t resetNum) {
  if (cardsLeft > m_iCardRemainNum) ResetCard();  // it may have been changed in a round that was sat out
  m_iResetNum = resetNum;
  m_bCheatType = false;
  CardLeftNumUpdate(cardsLeft);
  m_CardBox->FoldCardUpdate(cardsLeft);
}

void Baccarat_PokerMoveCtrl::CardLeftNumUpdate(int32_t iCardNum) {
  if (m_bCheatType) return;
  m_iCardRemainNum = std::max(iCardNum, 0);
  m_CardBox->SetCardLeftNum(m_iCardRemainNum, m_iResetNum);
  m_CardBox->CardBoxUpdate(m_iCardRemainNum);
}

void Baccarat_PokerMoveCtrl::ResetCard() {
  m_CardBox->ResetCardBox();
  m_CardBox->ResetFoldCardBox();
}
