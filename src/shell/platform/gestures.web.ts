// Browsers hand out touches themselves.
export {};
