import { Button, Row, Select, TextInput } from '@vemora/ui';
import type {
  ModerationCase,
  RestrictionKind,
} from '../../../api/messagingModeration/commerceProtection';
import { useForm } from '../../../desk-kit/form/useForm';
import { isGroupSubject, validRestrictionDuration } from '../../../desk-kit/trade/restrictions';
import {
  type CaseDecision,
  confirmedPersons,
  isEligible,
  type Restriction,
  WHOLE_BUSINESS,
} from './caseRules';

export interface DecideProps {
  c: ModerationCase;
  may: (decision: CaseDecision) => boolean;
  onChoose: (decision: CaseDecision) => void;
}

const KINDS: readonly { kind: RestrictionKind; label: string; needs: string }[] = [
  { kind: 'HOURS_24', label: '24 hours', needs: 'needs 2 confirmed' },
  { kind: 'DAYS_7', label: '7 days', needs: 'needs 3 confirmed' },
  { kind: 'SENIOR', label: 'Senior decision', needs: 'needs 4 confirmed' },
  { kind: 'URGENT', label: 'Urgent, up to 72 h', needs: 'needs a confirmed serious incident' },
];

const DURATIONS: Partial<Record<RestrictionKind, { label: string; most: number }>> = {
  SENIOR: { label: 'Days (1-30)', most: 30 },
  URGENT: { label: 'Hours (1-72)', most: 72 },
};

export function RestrictMessaging({ c, may, onChoose }: DecideProps) {
  const form = useForm<Restriction>(
    { kind: 'HOURS_24', duration: '', who: '' },
    // Chosen for one decision: no other one waits for it.
    { of: c.flag.flag_id, once: true },
  );
  const { kind, duration } = form.values;
  const asked = DURATIONS[kind];
  const unreadable = duration.trim() !== '' && !validRestrictionDuration(kind, duration);
  const restriction = { action: 'restrict', ...form.values } as const;
  return (
    <>
      <Select
        label="Messaging restriction (messaging only; account, orders, payments and support stay available)"
        options={KINDS.map(({ kind: value, label, needs }) => ({
          value,
          label: isEligible(c, value) ? label : `${label} (${needs})`,
        }))}
        {...form.choice('kind')}
      />
      {asked && (
        <TextInput
          label={asked.label}
          keyboardType="number-pad"
          {...form.field('duration')}
          error={unreadable ? `Enter a whole number from 1 to ${asked.most}.` : undefined}
        />
      )}
      {isGroupSubject(c.flag.subject_type) && (
        <Select
          label="Who is restricted (messaging only)"
          options={[
            { value: '', label: 'Choose who to restrict' },
            { value: WHOLE_BUSINESS, label: 'The whole business or facility (all staff)' },
            ...confirmedPersons(c.incidents).map((person) => ({
              value: person,
              label: `Only staff member ${person}`,
            })),
          ]}
          {...form.choice('who')}
        />
      )}
      <Row>
        <Button disabled={!may(restriction)} onPress={() => onChoose(restriction)}>
          Apply restriction
        </Button>
      </Row>
    </>
  );
}
