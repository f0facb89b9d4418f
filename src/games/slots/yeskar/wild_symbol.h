#pragma once

#include <set>

#include "engine/engine.h"

class GameSoundMgr;

// The wilds that stay over the reels in Yeskar's free games, and slide down a row with each spin until they have left.
class Yeskar_WildSymbol : public Component {
 public:
  Ref<GameSoundMgr> SndMgr;
  Ref<Object> WildSymbol;                          // their shape
  std::vector<Ref<Object>> WildEllipsoidParticle;  // by entry: the splash of one that lands; it also is its place

  void CreateWildSymbol(int entry);  // none where there is one
  void MoveWildSymbol();
  bool covers(int entry) const;
  void light(const std::set<int>& entries);  // the others are dark
  void lightAll();
  void ClearAll();

  FIELDS(SndMgr, WildSymbol, WildEllipsoidParticle)

 protected:
  void onStart() override { ClearAll(); }

 private:
  struct StructWildSymbol {
    Ref<Object> WildImage;
    int Index = 0;  // the entry that it covers; yeskar::kOffTheReels: it is leaving
  };
  void splash(int entry);
  void land();
  std::vector<StructWildSymbol> m_WildSymbol;
};
