/** Calls that follow each other closer than the wait lead to one call, with the last value. */
export function buildDebouncedFunction<Value>(wait: number, run: (value: Value) => void) {
  let timer: ReturnType<typeof setTimeout> | undefined;
  return (value: Value) => {
    clearTimeout(timer);
    timer = setTimeout(() => run(value), wait);
  };
}
