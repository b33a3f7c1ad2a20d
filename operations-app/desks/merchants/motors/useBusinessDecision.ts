import type { UseQueryResult } from '@tanstack/react-query';
import {
  type AssetEntitlement,
  decideEntitlement,
  type EntitlementDecision,
  type MerchantEntitlements,
} from '../../../api/merchants/merchantTools';
import { useForm } from '../../../desk-kit/form/useForm';
import { messageOr } from '../../../desk-kit/outcome/failureWords';
import { isSettled } from '../../../desk-kit/read/isSettled';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { decisionReady, safeRoles, toggleRole } from '../shared/motors';

interface Draft {
  /** What the worker has made of the roles, and of which version of the business. */
  roles: { key: string; chosen: string[] } | null;
  decision: EntitlementDecision['status'] | '';
  reason: string;
  /** The version and the decision that the worker has confirmed. */
  confirmed: string;
}

const EMPTY: Draft = { roles: null, decision: '', reason: '', confirmed: '' };

interface Options {
  merchantId: string;
  read: UseQueryResult<MerchantEntitlements>;
  /** The service has it, also where somebody has gone back meanwhile. */
  onSaved: () => void;
  onBack: () => void;
}

const failureOf = messageOr('That did not work. Try again.');

/** The decision on one vehicle business. It rests on the version that was read, and so does its confirmation. */
export function useBusinessDecision({ merchantId, read, onSaved, onBack }: Options) {
  const form = useForm(EMPTY, { of: merchantId, once: true });
  const { roles: edit, decision, reason, confirmed } = form.values;
  const entry: AssetEntitlement | undefined = read.data?.verticals?.find(
    ({ vertical }) => vertical === 'MOTORS',
  );
  const version = entry?.version;
  const key = JSON.stringify([merchantId, version === undefined ? 'none' : version]);
  const roles = edit?.key === key ? edit.chosen : safeRoles(entry?.motorsRoles);
  const confirmation = `${key} ${decision}`;

  const save = useWrite({
    form,
    send: async (status: EntitlementDecision['status']) => {
      await decideEntitlement(merchantId, {
        vertical: 'MOTORS',
        status,
        reason: reason.trim(),
        confirm: status === 'ACTIVE',
        // Left out where the answer has none, which differs from null.
        expectedVersion: version,
        motorsRoles: status === 'ACTIVE' ? roles : undefined,
      });
      onSaved();
    },
    // The list says it, to which it leads back.
    done: null,
    failed: (error) => `${failureOf(error)} — Reload before deciding again.`,
    refresh: ['merchant-accounts'],
  });
  const failed = save.outcome?.tone === 'alert';
  const fresh = isSettled(read) && !failed && read.data?.merchantId === merchantId;

  return {
    entry,
    form,
    roles,
    save,
    confirmed: decision !== '' && confirmed === confirmation,
    ready: decisionReady(
      reason,
      decision !== '' && confirmed === confirmation,
      fresh,
      save.busy,
      decision === 'ACTIVE',
      roles,
    ),
    toggleRole: (role: string) =>
      form.set({ roles: { key, chosen: toggleRole(roles, role) }, confirmed: '' }),
    choose: (next: EntitlementDecision['status']) => form.set({ decision: next, confirmed: '' }),
    explain: (text: string) => form.set({ reason: text, confirmed: '' }),
    confirm: () => form.set({ confirmed: confirmed === confirmation ? '' : confirmation }),
    send: async () => {
      if (decision && (await save.run(decision))) onBack();
    },
    reload: () => {
      form.reset();
      save.clear();
      read.refetch();
    },
  };
}
