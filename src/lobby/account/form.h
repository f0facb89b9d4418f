#pragma once

#include "engine/engine.h"

// What is wrong with a field of a form: words in a bubble beside it, and its frame in red, until the player changes it.
// It stands on the field.
class FieldNote : public Component {
 public:
  void say(std::string_view words);
  void clear();
  Ref<Object> m_note;  // the bubble, with a label
  FIELDS(m_note)

 protected:
  void onCreate() override;

 private:
  Color m_frame;
};

// Answers of the account pages to what the player has done, by their numbers in the table of messages.
enum AccountWords : uint32_t {
  ACCOUNT_PHONE_IS_USED = 90707,
  ACCOUNT_DONE = 91000,
  ACCOUNT_PASSWORDS_DIFFER = 91006,
  ACCOUNT_WRONG_PASSWORD = 91007,
};
void showAccountWords(AccountWords, Ref<TextField> wrong = {});  // in the message box, and beside that field
void lockFields(const std::vector<Ref<TextField>>&, bool lock);
