import type { QueryKey, UseQueryOptions } from '@tanstack/react-query';
import { Card, Section, Stack } from '@vemora/ui';
import type { ComponentType, ReactElement } from 'react';
import { json, type Kind, pieces, recordId, yesNo } from '../../../desk-kit/form/kinds';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { KeyValueView } from '../../../desk-kit/record/KeyValueView';
import type { Kinds } from '../../../desk-kit/tools/tool';
import { type Tools, useTools } from '../../../desk-kit/tools/useTools';
import { commaList } from '../../../desk-kit/typedValues';
import { CustomerViolations } from '../governance/CustomerViolations';
import { DeliveryHelp } from '../governance/DeliveryHelp';
import { DeliveryRestrictions } from '../governance/DeliveryRestrictions';
import { ListingReviews } from '../governance/ListingReviews';
import { PolicyVersions } from '../governance/PolicyVersions';
import {
  deliveryHelpAnalytics,
  governanceAnalytics,
  pendingLocations,
  restrictionAnalytics,
} from '../governance/queries';
import { SecureLocations } from '../governance/SecureLocations';
import { TermsVersions } from '../governance/TermsVersions';

/** The tools of this module, for the tabs of the marketplace safety screen. */
export const TABS_0157 = [
  { key: 'policies', label: 'Policies' },
  { key: 'listing-policy', label: 'Listing reviews' },
  { key: 'terms', label: 'Terms' },
  { key: 'customer-violations', label: 'Customer violations' },
  { key: 'delivery-restrictions', label: 'Delivery restrictions' },
  { key: 'secure-locations', label: 'Secure locations' },
  { key: 'delivery-help', label: 'Delivery help' },
] as const;

interface GovernanceTool {
  Tool: ComponentType<{ of: Tools; assistanceId?: string }>;
  /** What the fields of its form must be. */
  kinds?: Kinds;
  /** What belongs to one sending. */
  once?: readonly string[];
  /** Shown below it as figures. */
  analytics?: ReactElement;
}

const codes: Kind<string[]> = { ...pieces, read: (text) => commaList(text.toUpperCase()) };

const TOOLS: Record<(typeof TABS_0157)[number]['key'], GovernanceTool> = {
  policies: {
    Tool: PolicyVersions,
    analytics: <Analytics read={governanceAnalytics} />,
  },
  'listing-policy': { Tool: ListingReviews },
  terms: { Tool: TermsVersions, kinds: { reaccept: yesNo } },
  'customer-violations': {
    Tool: CustomerViolations,
    kinds: { customerId: recordId, ruleCode: recordId },
    once: ['description'],
  },
  'delivery-restrictions': {
    Tool: DeliveryRestrictions,
    kinds: { services: codes, scope: json },
    once: ['reasonCode', 'customerText', 'expires'],
    analytics: <Analytics read={restrictionAnalytics} />,
  },
  'secure-locations': { Tool: SecureLocations, analytics: <Analytics read={pendingLocations} /> },
  'delivery-help': { Tool: DeliveryHelp, analytics: <Analytics read={deliveryHelpAnalytics} /> },
};

interface Props {
  /** Draws nothing for the tabs of other modules. */
  tab: string;
  /** Only this request for help with a delivery. */
  assistanceId?: string;
}

export function Policy0157Tab({ tab, assistanceId }: Props) {
  const known = TABS_0157.find(({ key }) => key === tab);
  return known ? (
    <Governance
      key={`${tab} ${assistanceId}`}
      tab={tab}
      assistanceId={assistanceId}
      {...TOOLS[known.key]}
    />
  ) : null;
}

function Governance({ tab, assistanceId, Tool, kinds, once, analytics }: Props & GovernanceTool) {
  const tools = useTools({
    ids: 't157-',
    kinds,
    once,
    ok: 'Saved.',
    refresh: [
      ['ops0157', tab],
      ['ops0157x', tab],
    ],
  });
  return (
    <Stack>
      <Tool of={tools} assistanceId={assistanceId} />
      {!assistanceId && analytics}
    </Stack>
  );
}

interface AnalyticsProps<Answer, Key extends QueryKey> {
  read: UseQueryOptions<Answer, Error, Answer, Key>;
}

function Analytics<Answer, Key extends QueryKey>({ read }: AnalyticsProps<Answer, Key>) {
  const figures = useRead(read);
  return (
    <Card>
      <Section title="Analytics">
        <DeskRead of={figures} errorTitle="Could not load the analytics." compact>
          {(data) => <KeyValueView data={data} />}
        </DeskRead>
      </Section>
    </Card>
  );
}
