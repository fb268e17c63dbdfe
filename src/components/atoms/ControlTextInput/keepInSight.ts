// Nothing to do on phones, where the pages themselves make room for the keyboard.
export {};
