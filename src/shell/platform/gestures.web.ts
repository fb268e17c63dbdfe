// Nothing to load: browsers handle touches themselves.
export {};
