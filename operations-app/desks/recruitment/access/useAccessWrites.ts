import { useQueryClient } from '@tanstack/react-query';
import { recruitmentApi } from '../../../api/recruitment/recruitment';
import type { RecruitmentGrant } from '../../../api/recruitment/recruitmentRecords';
import { useDecision } from '../../../desk-kit/decide/useDecision';
import { useReason } from '../../../desk-kit/decide/useReason';
import { answeredRecord } from '../../../desk-kit/write/replaceAnswer';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { errText } from '../common/recruitmentWords';
import { recruitmentAccess } from '../queries';

/** A permission that somebody holds. */
export interface HeldGrant extends Pick<RecruitmentGrant, 'grantId' | 'label'> {
  /** The worker's. */
  name: string;
}

const EVERY = { done: 'Saved.', failed: errText, refresh: ['workforce-me'] } as const;

/** Giving and removing permissions. One line tells how the last of it ended. */
export function useAccessWrites() {
  const queries = useQueryClient();
  const reason = useReason(3);
  const give = useWrite({
    ...EVERY,
    send: (request: Parameters<typeof recruitmentApi.grant>[0]) =>
      answeredRecord(queries, recruitmentAccess(), () => recruitmentApi.grant(request)),
  });
  const remove = useDecision({
    ...EVERY,
    read: recruitmentAccess(),
    see: ({ workers }, { grantId }: HeldGrant) =>
      workers.flatMap(({ grants }) => grants).find((held) => held.grantId === grantId),
    send: ({ choice: { grantId } }) =>
      answeredRecord(queries, recruitmentAccess(), () =>
        recruitmentApi.revoke(grantId, reason.typed),
      ),
    of: ({ choice: { grantId, name } }) => ({ id: grantId, name }),
  });
  const clear = () => {
    give.clear();
    remove.clear();
  };
  return {
    give,
    reason,
    clear,
    remove: {
      ...remove,
      open: (grant: HeldGrant) => {
        clear();
        remove.open(grant);
      },
    },
  };
}

export type AccessWrites = ReturnType<typeof useAccessWrites>;
