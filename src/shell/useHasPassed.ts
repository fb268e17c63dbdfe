import { useEffect, useState } from 'react';

/** Returns whether a point in time has passed, and re-renders when it does. */
export function useHasPassed(moment: number) {
  const [hasPassed, setHasPassed] = useState(() => Date.now() >= moment);
  useEffect(() => {
    const timer = setTimeout(() => setHasPassed(true), moment - Date.now());
    return () => clearTimeout(timer);
  }, [moment]);
  return hasPassed;
}
