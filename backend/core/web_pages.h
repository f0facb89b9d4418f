#pragma once

namespace backend {

class Server;

void servePlatform(Server&);  // the operator's platform: signed requests, keys and tokens, commands
void serveMerchant(Server&);  // the signed web API of the account pages
void serveTables(Server&);    // the platform's tables, and where they are found
void servePages(Server&);     // small unsigned pages: addresses, identifiers, logs

}  // namespace backend
