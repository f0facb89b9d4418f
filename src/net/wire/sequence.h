#pragma once

#include "net/morwen/utility.h"
#include "net/wire/command.h"

// A list that is longer than one command may carry travels as a sequence: commands of one type, each with a header and
// some of the items, the last one marked as ended and with the extension behind its items.
namespace Va2 {

namespace Types {
struct EmptyType {  // a record without a byte: no extension
  template <class F>
  void fields(F&) {}
};
}  // namespace Types

struct SequenceCommandHeader {
  uint32_t serialNumber = 0;  // the same in all pieces of a sequence
  bool ended = false;
  uint16_t itemCount = 0;
  FIELDS(serialNumber, ended, itemCount)
};

template <class Item, class Extends = Types::EmptyType>
class SequenceCommandSender {
 public:
  using CommandSenderDelegate = eng::Callback<void(Common::Command&)>;
  static constexpr size_t MAX_PIECE_LENGTH = 1024;  // not reached, unless by a single item

  template <class Type>
  SequenceCommandSender(CommandSenderDelegate sendCommand, Type sendingCommand)
      : m_sendCommand(std::move(sendCommand)), m_sendingCommand(uint8_t(sendingCommand)) {
    Morwen::Assert::IsNotNull(m_sendCommand);
  }

  void Send(const std::vector<Item>& items) {
    Begin();
    for (const Item& item : items) Add(item);
    End();
  }
  void Send(const std::vector<Item>& items, const Extends& extends) {
    m_extends = extends;
    Send(items);
  }

  void Begin() {
    Morwen::Assert::IsTrue(!m_sending);
    m_sending = true;
    m_serialNumber = SerialNumber().GetObjectNumber();
  }
  void Add(const Item& item) {
    Morwen::Assert::IsTrue(m_sending);
    if (m_itemCount && write(item)) {
      ++m_itemCount;
      return;
    }
    if (m_itemCount) sendPiece(false);
    write(item);
    m_writtenLength = m_piece.position;  // whatever its length: it travels alone then
    m_itemCount = 1;
  }
  void End() {
    Morwen::Assert::IsTrue(m_sending);
    if (!write(m_extends) && m_itemCount) {
      sendPiece(false);
      write(m_extends);
    }
    m_writtenLength = m_piece.position;
    sendPiece(true);
    m_sending = false;
  }
  void End(const Extends& extends) {  // stays the extension of later sequences
    m_extends = extends;
    End();
  }

 private:
  class SerialNumber : public Morwen::AutoNumbered<SerialNumber> {};
  static constexpr size_t kHeaderLength = 7;

  template <class T>
  bool write(const T& value) {  // behind what the piece holds; false: the piece would be too long with it
    m_piece.position = m_writtenLength;
    Serialization::Serializer::Serialize(m_piece, value);
    if (m_piece.position >= MAX_PIECE_LENGTH) return false;
    m_writtenLength = m_piece.position;
    return true;
  }
  void sendPiece(bool ended) {
    Common::Command command(m_sendingCommand, SequenceCommandHeader{m_serialNumber, ended, m_itemCount});
    command.WriteArray(std::span(m_piece.data() + kHeaderLength, m_writtenLength - kHeaderLength));
    m_itemCount = 0;
    m_writtenLength = kHeaderLength;
    m_sendCommand(command);
  }

  CommandSenderDelegate m_sendCommand;
  uint8_t m_sendingCommand;
  bool m_sending = false;
  uint32_t m_serialNumber = 0;
  uint16_t m_itemCount = 0;
  size_t m_writtenLength = kHeaderLength;  // of the piece that is being filled, with room for its header
  Extends m_extends{};
  Serialization::Stream m_piece{MAX_PIECE_LENGTH + Common::Command::MAX_CONTENT_LENGTH};
};

// Give it each piece that arrives. Once Receive() returns true, copy the items out and call Reset().
template <class Item, class Extends = Types::EmptyType>
class SequenceCommandReceiver {
 public:
  bool Receive(Common::Command& command) {  // true: the sequence is complete
    const auto header = command.ReadObject<SequenceCommandHeader>();
    using Morwen::Numeric::IsCyclicLessThan;
    if (m_serialNumber && IsCyclicLessThan(header.serialNumber, m_serialNumber)) return false;
    if (!m_serialNumber || IsCyclicLessThan(m_serialNumber, header.serialNumber)) {
      m_items.clear();
      m_serialNumber = header.serialNumber;
    }
    for (int i = 0; i < header.itemCount; ++i) m_items.push_back(command.ReadObject<Item>());
    if (header.ended) m_extends = command.ReadObject<Extends>();
    return header.ended;
  }
  int GetCount() const { return int(m_items.size()); }
  const Item& GetItemAt(int index) const {
    Morwen::Assert::IsTrue(index >= 0 && index < GetCount());
    return m_items[size_t(index)];
  }
  void AssignTo(std::vector<Item>& items) const { items.insert(items.end(), m_items.begin(), m_items.end()); }
  const Extends& GetExtends() const { return m_extends; }
  void Reset() {  // pieces of this sequence that come late or twice are ignored from now on
    if (!m_items.empty()) ++m_serialNumber;
    m_items.clear();
  }

 private:
  uint32_t m_serialNumber = 0;
  std::vector<Item> m_items;
  Extends m_extends{};
};

}  // namespace Va2
