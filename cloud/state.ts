import { existsSync, mkdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

import type { CloudState } from './types';

const SAVE_AFTER = 100;

interface SavedState extends CloudState {
  /** The cloud's address when this was saved. `load` updates it in all picture URLs. */
  address: string;
}

/** Saves the state in a file. A crash while saving leaves the previous file intact. */
export class StateFile {
  private readonly file: string;
  private timer?: NodeJS.Timeout;

  constructor(
    folder: string,
    private readonly address: string,
  ) {
    mkdirSync(folder, { recursive: true });
    this.file = join(folder, 'state.json');
  }

  load(): CloudState | undefined {
    if (!existsSync(this.file)) return undefined;
    const text = readFileSync(this.file, 'utf8');
    const { address } = JSON.parse(text) as SavedState;
    return JSON.parse(text.replaceAll(address, this.address)) as SavedState;
  }

  saveSoon(state: CloudState) {
    this.timer ??= setTimeout(() => {
      try {
        this.save(state);
      } catch (error) {
        console.error(error); // such as a full disk; the next change will try again
      }
    }, SAVE_AFTER);
  }

  save(state: CloudState) {
    clearTimeout(this.timer);
    this.timer = undefined;
    const kept: SavedState = { ...state, address: this.address };
    writeFileSync(`${this.file}.new`, JSON.stringify(kept));
    renameSync(`${this.file}.new`, this.file);
  }
}
