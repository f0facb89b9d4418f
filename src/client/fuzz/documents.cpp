#include "client/fuzz/documents.h"

#include "app/config/game_config.h"
#include "app/main/check_version.h"
#include "app/text/csv_reader.h"
#include "engine/assets/archive.h"
#include "engine/core/json.h"
#include "engine/service/archive.h"
#include "engine/service/crypto.h"
#include "entry/catalogue/game_icon_data.h"
#include "entry/catalogue/lobby_game_def.h"
#include "entry/download/split_list.h"
#include "entry/download/string_convert.h"
#include "lobby/login/deep_link.h"
#include "vyrn/http/envelope.h"
#include "vyrn/login/oauth.h"
#include "vyrn/socket/framing.h"

namespace {

using plexaslib::GameConfig_PX;
using Bytes = std::string_view;

void readVersionList(Bytes bytes) {
  const Xml list = Xml::parse(bytes);
  for (const Xml& game : list.children("Game")) GameIconData(game, true).ToString();
  CheckVersion().read(list);
}

void readSettings(Bytes bytes) {
  GameConfig_PX::SetConfigSettingXml(Xml::parse(bytes));
  GameConfig_PX::GetVersion2Url();
  GameConfig_PX::GetLoginServerIP();
  GameConfig_PX::GetVyrnLobbyServerGameId();
  GameConfig_PX::GetAssetbundleCDNRootURL("/x");
}

void readEventIcons(Bytes bytes) {
  LobbyGameDef::Instance().EventIconSettingJson = Json::parse(bytes);
  LobbyGameDef::Instance().GetEventIconUrl("56_Gravona", "th");
}

void readBundle(Bytes bytes) {
  for (const Archive::File& file : Archive::read(bytes).files) (void)std::string(bytes.substr(file.at, file.size));
}

void readFrames(Bytes bytes) {
  for (const auto version : {Lib::SocketProtocalVersion::ver1, Lib::SocketProtocalVersion::ver2}) {
    Lib::Framing framing(version, 4096);
    framing.add(bytes);
    for (std::string message; framing.next(message);) {
    }
  }
}

void readLinks(Bytes bytes) {
  DeepLink::fromAndroid(bytes);
  DeepLink::fromIos(bytes);
  Vyrn::OAuth::parse(bytes);
}

struct DocumentKind {
  void (*read)(Bytes);
  std::string sound;
};

// What travels packed or encoded is also changed before that, or no change would get past the wrapping.
const std::vector<DocumentKind>& documentKinds() {
  using namespace std::string_literals;
  const std::string reply = R"({"status":0,"auto_id":"1001","data":{"Code":0,"Asset":12.5,"list":[1,"\u4e2d",null]}})";
  static const std::vector<DocumentKind> all = {
      {&readVersionList,
       R"(<PXGameConfig><Version>4.1.2</Version><TestVersion/><Area>A</Area><ApkName>a</ApkName><ServerState>1)"
       R"(</ServerState><DeviceLog>0</DeviceLog><AddUtcHours>8.5</AddUtcHours><CategoryArr>1 2</CategoryArr>)"
       R"(<BRD4_EventPuzzleType item="1">5</BRD4_EventPuzzleType><Game Name="56_Gravona"><Type>Slot</Type><Sort>1)"
       R"(</Sort><Memory>1.5</Memory></Game><Game Name="w"><Web>1</Web><Id>9</Id></Game></PXGameConfig>)"},
      {&readSettings,
       "<ConfigSetting><Assetbundle><IP>a</IP><Port>80</Port></Assetbundle><LoginServer><IP>b</IP></LoginServer>"
       "<VyrnLobbyServer><URL>u</URL><GameId>1</GameId></VyrnLobbyServer></ConfigSetting>"},
      {[](Bytes b) { LobbyGameDef::Instance().SetGameList(b); }, "1:149;2:3&0:8;1:2"},
      {&readEventIcons, R"({"56_Gravona":{"start":"2020-01-01 00:00:00","end":"2999-01-01 00:00:00","en":"u"}})"},
      {[](Bytes b) { SplitList::read(lzf::pack(PX_StringConvert::GetBytes(b)), "G"); },
       R"(<PXGameConfig><G crc="1"><SplitFile file="G_0.bin" crc="2"/></G></PXGameConfig>)"},
      {[](Bytes b) { PX_StringConvert::GetString(lzf::unpack(b, 1 << 20)); }, lzf::pack("a\0a\0a\0a\0a\0b\0"s)},
      {[](Bytes b) { zip::read(b); }, zip::write({{"a/b.txt", std::string(200, 'b')}, {"c", "d"}})},
      {&readBundle, Archive::write("harbour", {{"game.xml", "<scene/>"}, {"icons/coin.png", "x"}})},
      {[](Bytes b) { Picture::decode(b, "icon"); }, "\x89PNG\r\n\x1a\n\0\0\0\rIHDR\0\0\0\2\0\0\0\2\x08\6\0\0\0"s},
      {[](Bytes b) { Vyrn::decodeRequest(crypto::base64(b)).write(); }, reply},
      {[](Bytes b) { Vyrn::decodeRequest(b); }, crypto::base64(reply)},
      {&readFrames, "0002{}0003[1]\0"s},
      {&readLinks, "client://login?user=demo;a;&key=b%20c"},
      {[](Bytes b) { Ub3CsvReader::CsvReader::CSVParser(b); }, R"("id","a ""b""",c)"},
  };
  return all;
}

}  // namespace

void readDocument(std::string_view bytes) {
  if (bytes.empty()) return;
  try {
    documentKinds()[uint8_t(bytes[0]) % documentKinds().size()].read(bytes.substr(1));
  } catch (const Error&) {
  }
}

std::vector<std::string> soundDocuments() {
  std::vector<std::string> all;
  for (const DocumentKind& kind : documentKinds()) all.push_back(char(all.size()) + kind.sound);
  return all;
}
