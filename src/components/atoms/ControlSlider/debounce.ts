/** Calls `run` with the last value once there was no further call for `wait` milliseconds. */
export function buildDebouncedFunction<Value>(wait: number, run: (value: Value) => void) {
  let timer: ReturnType<typeof setTimeout> | undefined;
  return (value: Value) => {
    clearTimeout(timer);
    timer = setTimeout(() => run(value), wait);
  };
}
