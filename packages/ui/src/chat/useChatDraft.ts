import { useState } from 'react';
import { captureChatStorage } from '../offline/offlineStorage';

type Drafts = Map<string, string>;

let account = captureChatStorage('');
let drafts: Drafts = new Map();

/** The drafts of the account that is signed in now. Another account's are forgotten. */
function currentDrafts(): Drafts {
  if (!account.valid()) {
    account = captureChatStorage('');
    drafts = new Map();
  }
  return drafts;
}

const open = (key: string) => {
  const kept = currentDrafts();
  return { key, kept, text: kept.get(key) ?? '' };
};

/** The text being written in a chat. It outlives the screen, but not the application. */
export function useChatDraft(key: string): [draft: string, setDraft: (text: string) => void] {
  const [current, setCurrent] = useState(() => open(key));
  const shown = current.key === key ? current : open(key);
  if (shown !== current) setCurrent(shown);

  const setDraft = (text: string) => {
    if (text) shown.kept.set(key, text);
    else shown.kept.delete(key);
    setCurrent({ ...shown, text });
  };
  return [shown.text, setDraft];
}
