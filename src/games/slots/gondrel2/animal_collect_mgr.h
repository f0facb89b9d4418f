#pragma once

#include "engine/motion/players.h"
#include "games/slots/gondrel2/game_data.h"

// The field beside the reels, in which the animals of the present bet gather: five places, and two small ones for
// those that have to wait for the next free games. When the bet changes, it turns over.
class Gondrel2_AnimalCollectMgr : public Component {
 public:
  Ref<Gondrel2_GameData> GameData;
  std::vector<Ref<Image>> m_vecAnimal;  // by slot; each with the child "Shine"
  std::vector<Ref<Object>> m_vecAnimalFlyPos;
  std::vector<Ref<Object>> m_trnsAnimalOriPos;  // the cells of the fifth reel
  std::vector<Ref<Particles>> m_vecAppearParticle;
  std::vector<Ref<Object>> m_arrCollectFieldFx;
  std::vector<Ref<Image>> m_arrCollectFieldShine;
  std::vector<Ref<Object>> m_goListen;             // one more animal fills the field
  std::vector<Ref<Picture>> m_arrCollectFieldSpr;  // from the crane on; the small places show the symbols
  Ref<Animator> m_arrFlipAnim;
  Color m_clr{0.35f, 0.35f, 0.45f, 1};  // of an animal that has had its turn

  int animals() const { return m_iAnimalWait; }
  void reset();
  void SetAnimalFeatureBetKeep(bool bisFlip);  // without a flip only when the bet has changed
  void followBet();
  void StartSetCollectedField() { SetAnimalFeatureBetKeep(true); }  // the flip's event

  Routine CollectAnimal(std::vector<uint8_t> symbols);  // one from the middle cell, or three
  Routine MoveCollectedField();                         // who has waited moves up
  void ClearBigAnimal();

  void CollectedFieldFxOpen(bool bisOpen, int iPos);
  void CollectedFieldFxClear();
  void CollectedFieldSetDark(int iPos) { m_vecAnimal.at(size_t(iPos))->color = m_clr; }

  FIELDS(GameData, m_vecAnimal, m_vecAnimalFlyPos, m_trnsAnimalOriPos, m_vecAppearParticle, m_arrCollectFieldFx,
         m_arrCollectFieldShine, m_goListen, m_arrCollectFieldSpr, m_arrFlipAnim, m_clr)
  METHODS(StartSetCollectedField)

 private:
  Routine flip();
  Routine fly(uint8_t symbol, size_t row);
  Routine shine(size_t slot, uint8_t symbol);
  void show(const std::vector<uint8_t>& symbols);
  Image& dress(size_t slot, Ref<Picture>);
  void place(size_t slot, uint8_t symbol);
  void land(size_t slot);
  void AnimalListen(bool);
  Ref<Picture> iconOf(uint8_t symbol) const;

  int m_iAnimalWait = 0;
  int32_t m_iLastBet = -1;
  Run m_flip;
};
