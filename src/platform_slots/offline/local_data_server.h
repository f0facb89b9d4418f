#pragma once

#include "engine/assets/asset.h"
#include "vyrn/base/singleton.h"
#include "vyrn/offline/local_server.h"

namespace VyrnSlotGame {

// The replies that a developer has put into the scene for the data server, as two text files.
class DS_GameDAO : public VyrnGame::ISingletonMono<DS_GameDAO> {
 public:
  Json GetStartGameData() const;
  Json GetSpinData();  // the next one, of spins and free spins alike; after the last, the first

  Ref<TextAsset> startGameData;
  Ref<TextAsset> TestData;  // replies with a "+" between them
  FIELDS(startGameData, TestData)

 private:
  std::vector<Json> TestDataList;
  size_t currentSpinAndNextFeverDataIndex = 0;
};

// Stands in for the platform when a slot's scene is started on its own, and replays the scene's DS_GameDAO whatever
// is asked: the modules "game" and "jackpot". What the scene lacks is a Failure in the log and an empty reply.
class LocalDataServer : public Vyrn::Vyrn_BaseLocalServer {
 public:
  LocalDataServer();

 private:
  Vyrn::Vyrn_BaseLocalServerSystem DS_SlotGameSystem{"game"}, DS_JackpotSystem{"jackpot"};
};

}  // namespace VyrnSlotGame
