import { mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

export interface Letter {
  to: string;
  subject: string;
  text: string;
}

/** There is no mail server beside a local shop: its letters lie in the world's folder. */
export function sendLetter(folder: string, { to, subject, text }: Letter): void {
  const letters = join(folder, 'letters');
  mkdirSync(letters, { recursive: true });
  const name = `${new Date().toISOString().replaceAll(':', '-')}.txt`;
  writeFileSync(join(letters, name), `To: ${to}\nSubject: ${subject}\n\n${text}\n`, {
    mode: 0o600,
  });
}
