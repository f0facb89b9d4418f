/*
 * Connects the panel's due flag to the AgreementPage entry of the version list while the program
 * starts: "0" clears the flag, another text sets it for the next panel created.
 */
#include "app/device/agreement_panel.h"

#include "app/main/check_version.h"

REGISTER_COMPONENT(ADPanel)

[[maybe_unused]] static const bool g_hearsVersionList = [] {
  CheckVersion::feature("AgreementPage").add([](const std::string& text, int32_t) {
    if (text == "0")
      ADPanel::Disable();
    else
      ADPanel::Reset();
  });
  return true;
}();
