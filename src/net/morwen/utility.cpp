#include "net/morwen/utility.h"

namespace Morwen {

void Tracer::Output(std::string_view message) {
  if (TraceHandler) TraceHandler(message);
}
void Tracer::WriteInfo(std::string_view message) { Output(message); }
void Tracer::WriteWarn(std::string_view message) { Output("[Warning]:" + std::string(message)); }
void Tracer::WriteError(std::string_view message) { Output("[Fatal Error]:" + std::string(message)); }
void Tracer::WriteVerbose(std::string_view message) { Output("[Verbose]:" + std::string(message)); }

void Assert::IsTrue(bool condition) {
  if (!condition) throw eng::Error("Assertion failed.\n");
}
void Assert::InvalidArgument() { throw eng::Error("Assertion failed: Invalid argument.\n"); }

}  // namespace Morwen
