import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';
import type { World } from './world/world';

/** Takes up the sign-ins of the last run, so that nobody signs in again after a restart. */
export function keepSignIns(world: World, file: string): void {
  if (existsSync(file)) world.sessions = JSON.parse(readFileSync(file, 'utf8'));
  const leave = () => {
    mkdirSync(dirname(file), { recursive: true });
    writeFileSync(file, JSON.stringify(world.sessions));
    process.exit();
  };
  process.once('SIGINT', leave);
  process.once('SIGTERM', leave);
}
