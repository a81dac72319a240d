/*
 * Holds a text for the caller and blanks it after five seconds; a new text starts the wait afresh.
 */
import { useEffect, useState } from 'react';

const SHOWN_FOR = 5000;

export function useMessage() {
  const [message, setMessage] = useState({ text: '' });
  useEffect(() => {
    if (!message.text) return;
    const timer = setTimeout(() => setMessage({ text: '' }), SHOWN_FOR);
    return () => clearTimeout(timer);
  }, [message]);
  return [message.text, (text: string) => setMessage({ text })] as const;
}
