import { useIsFetching } from '@tanstack/react-query';
import { useState } from 'react';
import type { InviteEarnSettings } from '../../../api/inviteEarn/inviteEarn';
import type { StillSo } from '../../../api/request';
import type { SentForm } from '../../../desk-kit/form/sentForm';
import { orDoubt } from '../../../desk-kit/outcome/failureWords';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { useWrite, type Write } from '../../../desk-kit/write/useWrite';
import { inviteEarnSettings } from '../queries';

/** Of all changes of the settings only one is on its way at a time: each makes a new version. */
export interface Turn {
  taken: boolean;
  take: (taken: boolean) => void;
}

export function useTurn(): Turn {
  const [taken, take] = useState(false);
  // Until the last version is read, the next change would rest on the one before.
  const reading = useIsFetching({ queryKey: inviteEarnSettings.queryKey }) > 0;
  return { taken: taken || reading, take };
}

interface Options {
  turn: Turn;
  /** What the change replaces. */
  see: (settings: InviteEarnSettings) => unknown;
  form?: SentForm;
  /** The programme, for what isn't sent by its form. */
  of?: string;
  send: (still: StillSo) => Promise<unknown>;
}

export function useSettingsWrite({ turn, see, form, of, send }: Options): Write<unknown, void> {
  const write = useWrite({
    form,
    of,
    restsOn: asSeen(inviteEarnSettings, see),
    send: async (_, { still }) => send(still),
    done: 'Saved as a new version. Earned commissions keep the version they were earned under.',
    failed: orDoubt('Could not save.'),
    refresh: ['ie-settings'],
  });
  return {
    ...write,
    busy: write.busy || turn.taken,
    run: async () => {
      turn.take(true);
      const done = await write.run();
      turn.take(false);
      return done;
    },
  };
}
