import { useEffect, useState } from 'react';

/** Whether a moment has passed; its user draws again when it does. */
export function useHasPassed(moment: number) {
  const [hasPassed, setHasPassed] = useState(() => Date.now() >= moment);
  useEffect(() => {
    const timer = setTimeout(() => setHasPassed(true), moment - Date.now());
    return () => clearTimeout(timer);
  }, [moment]);
  return hasPassed;
}
