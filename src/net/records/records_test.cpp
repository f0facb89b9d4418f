#include <gtest/gtest.h>

#include "net/records/chat.h"
#include "net/records/game.h"
#include "net/records/message.h"
#include "net/records/prize.h"
#include "net/records/protocol.h"
#include "net/records/user.h"
#include "net/wire/hex.h"

namespace Va2::Types {
namespace {

using Va2::Common::Command;
using To = UserToBaseCommandType;
using From = BaseToUserCommandType;

struct Records : testing::Test {
  Records() { Serialization::Serializer::stringEncoding(Serialization::SerializationStringEncoding::BIG5); }
};

template <class... T>
Command recordsIn(auto type, const T&... records) {
  Command command(type);
  (command.WriteObject(records), ...);
  return command;
}

std::string onTheWire(Command command) {
  command.scramble();
  Serialization::Stream out(2100);
  command.Serialize(out);
  return hex({out.data(), out.position});
}

template <class T>
std::string contentOf(const T& record) {
  return hex(Command(0, record).contentData());
}

}  // namespace

TEST_F(Records, SessionCommandsAreTheBytesThatServersKnow) {
  Command spin(10), settle(11);
  spin.WriteArray(std::array{1, 68, 1});
  settle.WriteArray(std::array{0, 2, 0});
  const struct {
    const char* what;
    Command command;
    const char* frame;
  } cases[] = {
      {"transfer request",
       recordsIn(Protocols::UserToLoginCommandType::REQUEST_TRANSFER,
                 Protocols::RequestTransferContent{.gameName = "DideduRorev"}),
       "111100111111110510cca7acabac9bbea19eab9a"},
      {"transfer permit",
       recordsIn(17, Protocols::PermitTransferContent{Protocols::TransferResult::ALLOWED, "127.0.0.1", 2595}),
       "110e00100710dfded9e2e0e2e0e2dfed06"},
      {"registration", recordsIn(To::REQUEST_USER_INFO, GameProfile{"DideduRorev", {2, UserClientType::FLASH}}),
       "1615000a15d1acb1b0b1a0c3a6a3b09f1315141315151515"},
      {"join",
       recordsIn(To::REQUEST_JOIN_GAME,
                 RequestJoinGame{"PX_Gravona_01", {CountryId::TAIWAN, ReleaseVersion::OFFICIAL, 8}}),
       "1215000411c1b9b2ca9fb09ba2a3b0b2e1e0100e09111111"},
      {"leave", recordsIn(To::REQUEST_LEAVE_GAME, RequestLeaveGame{0, UserDisconnectReason::USER_LEAVE_GAME}),
       "13050012121212d4"},
      {"spin", recordsIn(To::REDIRECT_TO_GAME, 0, spin), "881300878787877d7b87868787874387878786878787"},
      {"settle", recordsIn(From::REDIRECT_FROM_GAME, 0, settle), "8013007f7f7f7f74737f7f7f7f7f7d7f7f7f7f7f7f7f"},
  };
  for (const auto& c : cases) EXPECT_EQ(onTheWire(c.command), c.frame) << c.what;
}

TEST_F(Records, UserInformationIsFourRecords) {
  UserProfile profile{"demo", "Demo", {1001}, Zodiac::ARIES, Gender::MALE, {}, "TW"};
  Command info = recordsIn(From::USER_INFO, profile, UserCredit{CurrencyType::ICOIN, 500000},
                           UserStatus{.verified = true}, DailyRefillResult{});
  EXPECT_EQ(hex(info.contentData()),
            "040064656d6f"
            "0400440065006d006f00"
            "e9030000"
            "00"
            "4d"
            "000000"
            "0020a10700"
            "01"
            "00000000"
            "00000000"
            "00000000"
            "00"
            "78050101000000"
            "00"
            "00"
            "00000000"
            "ffffffff"
            "01000000"
            "00");
  info.ResetContentPosition();
  const auto read = info.ReadObject<UserProfile>();
  EXPECT_EQ(read.nickname, "Demo");
  EXPECT_EQ(read.gender, Gender::MALE);
  EXPECT_EQ(read.countryCode, "");
  EXPECT_EQ(info.ReadObject<UserCredit>().money, 500000);
  EXPECT_TRUE(info.ReadObject<UserStatus>().verified);
  EXPECT_EQ(info.ReadObject<DailyRefillResult>().cumulativeDays, 1u);
  EXPECT_FALSE(info.underrun());
}

TEST_F(Records, FieldsStandInWireOrder) {
  ThemeInfo theme{"n", "t", "d", 1, 2, 3, 4, GameServerType::VA2_GAME, {}};
  EXPECT_EQ(contentOf(theme),
            "01006e"
            "01006400"
            "01007400"
            "01000000020000000300000004000000"
            "14"
            "0000");
  EXPECT_EQ(contentOf(Color::RED), "00fd5b5b");
  EXPECT_EQ(contentOf(UserClientKey{54, UserClientType::FLASH}), "3600010200000000");
  EXPECT_EQ(contentOf(UserCredit{CurrencyType::TOKEN, -5}), "01fbffffff");
  EXPECT_EQ(contentOf(CareerStats{}),
            "ffff"
            "0000"
            "0000");
  EXPECT_EQ(contentOf(EmptyType{}), "");

  const Command dropped(9, std::array<uint8_t, 10>{1, 2, 3, 4, 5, 6, 7, 8, 9, 10});
  EXPECT_EQ(contentOf(Protocols::DroppedInfo::of(dropped, 3, Protocols::DropReason::PACKET_TOO_BIG)),
            "09"
            "0a00"
            "03000000"
            "01"
            "08000102030405060708");
}

TEST_F(Records, MessageServiceRecordsAreCStructures) {
  using namespace WbLegacy::Protocols;
  const UserName ann{"ann", {7}};
  const FriendData_PX bob{{"bob", {8}}, 1, FriendRelation::FRIEND, UserState::ONLINE | UserState::PLAYING};
  EXPECT_TRUE(bob.isOnline());
  const std::string annBytes = "616e6e" + std::string(26, '0') + "07000000",
                    bobBytes = "626f62" + std::string(26, '0') + "08000000" + "01000000" + "01" + "06";
  EXPECT_EQ(contentOf(AddRelationPermit{ann, bob}), annBytes + bobBytes);
  EXPECT_EQ(contentOf(AddRelationRequest{ann, "bob", FriendRelation::FRIEND}).size(), 2 * 36u);
  EXPECT_EQ(contentOf(ChangeRelation{ann, ann, FriendRelation::FRIEND}).size(), 2 * 41u);

  Command list(203, FriendList{ann, UserState::MALE, {bob, bob}});
  EXPECT_EQ(hex(list.contentData()), annBytes +
                                         "01"
                                         "00"
                                         "0200" +
                                         bobBytes + "0000" + bobBytes);
  list.ResetContentPosition();
  EXPECT_EQ(list.ReadObject<FriendList>().friends.at(1).bio.nickname, "bob");

  EXPECT_EQ(contentOf(TalkData{ann, ann, 1, 2, 3, "abc"}), annBytes + annBytes +
                                                               "010203"
                                                               "03"
                                                               "616263");
  Command whisper(209, TalkData{.content = "x" + std::string(300, 'y')});
  whisper.ResetContentPosition();
  EXPECT_EQ(whisper.ReadObject<TalkData>().content.size(), 255u) << "the rest of a long whisper is cut off";
}

TEST_F(Records, Identities) {
  EXPECT_EQ(ThemeId{540003}.gameId(), GameId{54});
  EXPECT_EQ(ThemeId(), ThemeId::INVALID);
  EXPECT_EQ((ServerId{ServerType::BASE, 3}.FormatedString()), "BASE,3");
  const auto release = [](int phase, uint32_t number) {
    return ReleaseVersion{CountryId::TAIWAN, ReleaseVersion::PhaseType(phase), number}.FormatedString();
  };
  EXPECT_EQ(release(ReleaseVersion::BETA, 12), "020-012-TW");
  EXPECT_EQ(release(7, 12),
            "??"
            "?-012-TW");
  EXPECT_THROW(release(0, 1000), eng::Error);
  EXPECT_LT((ChannelId{ChannelType::CARDRES_CHANNEL, 5}), (ChannelId{ChannelType::MEMBER_CHANNEL, 6}));
  EXPECT_GT((ChannelId{ChannelType::CARDRES_CHANNEL, 5}), (ChannelId{ChannelType::MEMBER_CHANNEL, 5}));
}

TEST_F(Records, LoginCodes) {
  const struct {
    const char* code;
    WebDomainType type;
  } domains[] = {{"01", WebDomainType::WYNMARCH}, {"FB", WebDomainType::FACEBOOK},  {"fu", WebDomainType::WAYI},
                 {"20", WebDomainType::QQ},       {"04", WebDomainType::UNDEFINED}, {"99", WebDomainType::UNDEFINED},
                 {"", WebDomainType::UNDEFINED}};
  for (const auto& d : domains) EXPECT_EQ(UserTypes::GetWebDomainType(d.code), d.type) << d.code;

  const std::string code = "01" + std::string("6465") + std::string(38, '4') + std::string(30, '5');
  const auto parameters = ConnectParameters::ToParameters(code, true);
  ASSERT_TRUE(parameters);
  EXPECT_EQ(parameters->userName, "de" + std::string(19, 'D'));
  EXPECT_EQ(parameters->password, std::string(15, 'U'));
  EXPECT_EQ(parameters->userDomain, WebDomainType::WYNMARCH_WEB);
  EXPECT_FALSE(ConnectParameters::ToParameters(code.substr(1), false));
  EXPECT_FALSE(ConnectParameters::ToParameters("01" + std::string(72, 'x'), false));
}

TEST_F(Records, PrizeCodes) {
  EXPECT_TRUE(PrizeCode("00020002").isDiamond());
  EXPECT_EQ(PrizeCode("010100FF").vitemId, 255u);
  EXPECT_EQ(PrizeCode::Vitem(255).ToString(), "010100FF");
  EXPECT_THROW(PrizeCode::WebPrize(0x10000), eng::Error);
  EXPECT_THROW(PrizeCode("0101zzzz"), eng::Error);

  std::string heard;
  Morwen::Tracer::TraceHandler = [&](std::string_view line) { heard = line; };
  EXPECT_EQ(PrizeCode("0002").ToString(), "00000000");
  EXPECT_EQ(heard, "[Fatal Error]:wrong prize code: 0002 length:4");
  Morwen::Tracer::TraceHandler = {};
}

}  // namespace Va2::Types
