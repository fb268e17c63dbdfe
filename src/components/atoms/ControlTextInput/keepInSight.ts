// On phones the page itself moves out of the keyboard's way.
export {};
