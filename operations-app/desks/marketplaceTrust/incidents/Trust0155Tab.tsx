import { Stack, TextInput } from '@vemora/ui';
import type { ComponentType } from 'react';
import { type Tools, useTools } from '../../../desk-kit/tools/useTools';
import { Incidents } from './Incidents';
import { MerchantCancellations } from './MerchantCancellations';
import { PrivacyAccess } from './PrivacyAccess';
import { SuspiciousMessages } from './SuspiciousMessages';

/** The tools of this module, for the tabs of the marketplace safety screen. */
export const TABS_0155 = [
  { key: 'ai-incidents', label: 'AI & incidents' },
  { key: 'messages', label: 'Suspicious messages' },
  { key: 'privacy', label: 'Privacy access' },
  { key: 'merchant-cancellations', label: 'Merchant cancellations' },
] as const;

type Tool = ComponentType<{ of: Tools }>;

const TOOLS: Record<(typeof TABS_0155)[number]['key'], Tool> = {
  'ai-incidents': Incidents,
  messages: SuspiciousMessages,
  privacy: PrivacyAccess,
  'merchant-cancellations': MerchantCancellations,
};

/** Draws nothing for the tabs of other modules. */
export function Trust0155Tab({ tab }: { tab: string }) {
  const known = TABS_0155.find(({ key }) => key === tab);
  return known ? <Records key={tab} tab={tab} Tool={TOOLS[known.key]} /> : null;
}

function Records({ tab, Tool }: { tab: string; Tool: Tool }) {
  const tools = useTools({
    ids: 't155-',
    once: ['note'],
    ok: 'Saved.',
    refresh: [['ops0155', tab]],
  });
  return (
    <Stack>
      <TextInput
        id="t155-note"
        label="Note (used by the action you tap)"
        {...tools.form.field('note')}
      />
      <Tool of={tools} />
    </Stack>
  );
}
