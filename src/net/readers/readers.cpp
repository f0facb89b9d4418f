#include "net/readers/readers.h"

#include "net/records/chat.h"
#include "net/records/game.h"
#include "net/records/mail.h"
#include "net/records/message.h"
#include "net/records/prize.h"
#include "net/records/user.h"
#include "net/transport/login_server_records.h"
#include "net/wire/observer.h"

using Va2::Common::Command;

namespace {

template <class T>
void readRecord(Command& command) {
  const Command again(0, command.ReadObject<T>());
}

template <class Item>
void readSequence(Command& command) {
  Va2::SequenceCommandReceiver<Item>().Receive(command);
}

void readObserved(Command& command) {
  Va2::MapObserver<int32_t, Va2::ThemeInfo>("", [](const Command&) {}, 0).OnCommand(command);
}

void readJson(Command& command) {
  Va2::Types::UserClientKey key;
  Va2::Serialization::Serializer::JDeserialize(command.stream(), key);
}

void readTexts(Command& command) {
  using Va2::Serialization::StringType;
  for (const auto form : {StringType::NARROW, StringType::WIDE, StringType::WIDE_UTF8, StringType::CHAR_ARRAY})
    command.ReadStringVector(form);
}

constexpr void (*kReaders[])(Command&) = {
    readRecord<Va2::Protocols::PermitTransferContent>,
    readRecord<Va2::Protocols::ServiceInfo>,
    readRecord<Va2::Protocols::DroppedInfo>,
    readRecord<Va2::Protocols::AnnounceContent>,
    readRecord<Va2::Protocols::UserActionNotify>,
    readRecord<Va2::Protocols::UserReceivedMessage>,
    readRecord<Va2::Protocols::MasterInfo>,
    readRecord<Va2::Protocols::ReplyCareerStatsContent>,
    readRecord<Va2::Types::UserProfile>,
    readRecord<Va2::Types::UserCredit>,
    readRecord<Va2::Types::UserStatus>,
    readRecord<Va2::Types::ThemeChat>,
    readRecord<Va2::Types::ChatForbidData>,
    readRecord<Va2::DailyRefillResult>,
    readRecord<Va2::PermitJoinGameContent>,
    readRecord<Va2::PermitLeaveGameContent>,
    readRecord<Va2::NotifyLeaveGameContent>,
    readRecord<Va2::EncodeResult>,
    readRecord<Va2::Proclaim>,
    readRecord<WbLegacy::Protocols::FriendList>,
    readRecord<WbLegacy::Protocols::TalkData>,
    readRecord<WbLegacy::Protocols::AddRelationPermit>,
    readRecord<WbLegacy::Protocols::ChangeRelation>,
    readRecord<Va2::User::Message::WbMailList>,
    readRecord<Va2::User::Message::MailContentInfo>,
    readRecord<WbLegacy::Protocols::LoginPermissionData>,
    readRecord<WbLegacy::Protocols::CentralServerStatus>,
    readRecord<WbLegacy::Protocols::LoginTransferPermission>,
    readRecord<WbLegacy::Protocols::ResumePlayFailure>,
    readRecord<WbLegacy::Protocols::HsEncodePic>,
    readRecord<WbLegacy::Protocols::HsEncodeResult>,
    readRecord<std::vector<std::vector<std::vector<int8_t>>>>,
    readRecord<std::vector<Va2::Types::EmptyType>>,
    readRecord<Command>,
    readSequence<Va2::ThemeInfo>,
    readSequence<uint32_t>,
    readObserved,
    readJson,
    readTexts,
};

}  // namespace

int countOfReaders() { return int(std::size(kReaders)); }

// The rest is the frame behind its type.
void readAnything(std::string_view bytes) {
  using namespace Va2::Serialization;
  Serializer::stringEncoding(SerializationStringEncoding::BIG5);
  if (bytes.empty()) return;
  Stream frame(bytes);
  try {
    Command command;
    command.Deserialize(frame);
    kReaders[command.type() % std::size(kReaders)](command);
  } catch (const eng::Error&) {
  }
}
