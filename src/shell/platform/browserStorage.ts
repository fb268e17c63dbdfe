// Phones have a storage of their own.
export {};
