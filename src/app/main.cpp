#include <cstdio>

int main() {
    std::puts("Tarvello " TARVELLO_VERSION);
}
