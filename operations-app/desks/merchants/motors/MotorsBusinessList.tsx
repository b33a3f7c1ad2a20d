import type { UseQueryResult } from '@tanstack/react-query';
import {
  Button,
  ChoiceButtons,
  ListGroup,
  ListRow,
  Row,
  Section,
  SendOnEnter,
  TextInput,
  ThemedText,
} from '@vemora/ui';
import { MOTORS_PAGE_SIZE, type WaitingEntitlements } from '../../../api/merchants/merchantTools';
import type { AppStackParams } from '../../../desk-kit/appStackParams';
import type { Form } from '../../../desk-kit/form/useForm';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { PageButtons } from '../../../desk-kit/read/PageButtons';
import { pageState } from '../../../desk-kit/read/pageState';
import { SearchOnPress } from '../../../desk-kit/read/SearchOnPress';
import type { Queue } from '../../../desk-kit/read/useQueue';
import { Outcome } from '../../../desk-kit/write/Outcome';
import type { OutcomePlace } from '../../../desk-kit/write/useWrite';
import type { MotorApprovalStatus } from '../shared/motors';
import { APPROVAL_FILTERS, rolesLine } from './motorsWords';

interface Props {
  queue: Queue<Partial<NonNullable<AppStackParams['MerchantAccounts']>>>;
  status: MotorApprovalStatus;
  /** Businesses on the pages before. */
  offset: number;
  list: UseQueryResult<WaitingEntitlements>;
  /** For a business that the list doesn't show. */
  lookup: Form<{ shown: boolean; id: string }, object>;
  /** How the last decision ended, until another business is opened. */
  saved: OutcomePlace;
}

export function MotorsBusinessList({ queue, status, offset, list, lookup, saved }: Props) {
  const { shown, id } = lookup.values;
  const opening = (merchantId: string) => {
    const { href, onPress } = queue.row(merchantId);
    return {
      href,
      onPress: () => {
        saved.tell(undefined);
        onPress();
      },
    };
  };
  const open = opening(id.trim());
  return (
    <Section
      title="Vehicle businesses"
      description="New merchant registrations are approved in Applications. Use this list to review or change existing vehicle access."
    >
      <Outcome of={saved} tone="success" />
      <ChoiceButtons
        label="Businesses"
        options={APPROVAL_FILTERS}
        value={status}
        onValueChange={(next) => queue.filter({ status: next })}
      />
      <SearchOnPress
        label="Find business by name"
        button="Find business"
        term={queue.params.q}
        onSearch={(text) => queue.filter({ q: text || undefined })}
      />
      <DeskRead of={list} compact afterFailure="goes">
        {({ total, entitlements = [] }) => {
          const page = pageState(total, offset, MOTORS_PAGE_SIZE);
          const goTo = (next: number) => queue.goTo(next / MOTORS_PAGE_SIZE + 1);
          return (
            <>
              <ThemedText variant="bodySmall" tone="muted">
                {page.label}
              </ThemedText>
              <ListGroup>
                {entitlements.map(({ merchantId, merchantName, motorsRoles }) => (
                  <ListRow
                    key={merchantId}
                    title={merchantName}
                    subtitle={rolesLine(motorsRoles)}
                    meta={
                      <ThemedText variant="bodySmall" tone="muted">
                        Open business
                      </ThemedText>
                    }
                    {...opening(merchantId)}
                  />
                ))}
              </ListGroup>
              <PageButtons
                disabled={list.isFetching}
                onPrevious={page.hasPrevious ? () => goTo(page.previous) : undefined}
                onNext={page.hasNext ? () => goTo(page.next) : undefined}
                words={{ previous: 'Previous page', next: 'Next page' }}
              />
            </>
          );
        }}
      </DeskRead>
      <Row>
        <Button variant="secondary" size="sm" onPress={() => lookup.set({ shown: !shown })}>
          {shown ? 'Hide ID lookup' : 'Look up a specific merchant ID'}
        </Button>
      </Row>
      {shown && (
        <SendOnEnter onSend={id.trim() ? open.onPress : undefined}>
          <ThemedText variant="bodySmall" tone="muted">
            Use this if your staff access only covers a city or you have the exact merchant
            reference.
          </ThemedText>
          <TextInput label="Merchant ID" {...lookup.field('id')} autoCapitalize="none" />
          <Row>
            <Button size="sm" disabled={!id.trim()} {...open}>
              Open merchant
            </Button>
          </Row>
        </SendOnEnter>
      )}
    </Section>
  );
}
