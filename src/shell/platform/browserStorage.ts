// Nothing to do: phones do not use the browser's storage.
export {};
