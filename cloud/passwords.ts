import { randomBytes, scryptSync, timingSafeEqual } from 'node:crypto';

const derive = (password: string, salt: string) => scryptSync(password, salt, 32);

export function hashPassword(password: string) {
  const salt = randomBytes(12).toString('base64url');
  return `${salt}.${derive(password, salt).toString('base64url')}`;
}

export function isPassword(password: string, hashed: string | undefined) {
  const [salt, hash] = hashed?.split('.') ?? [];
  return (
    !!salt && !!hash && timingSafeEqual(derive(password, salt), Buffer.from(hash, 'base64url'))
  );
}
