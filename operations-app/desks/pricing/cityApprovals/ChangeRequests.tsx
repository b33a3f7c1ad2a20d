import { Badge, Button, Card, Grid, Row, Stack, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import {
  type CityChangeRequest,
  type CityChangeReview,
  resubmitAssignedCityChange,
  resubmitCityChange,
  reviewAssignedCityChange,
  reviewCityChange,
} from '../../../api/pricing/cityChanges';
import type { StillSo } from '../../../api/request';
import type { Form } from '../../../desk-kit/form/useForm';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { type Sending, useWrite } from '../../../desk-kit/write/useWrite';
import { SHOWS_PACKED_SIZES } from '../../shipping/shared/showsPackedSizes';
import { CITY_SETTINGS, cityChanges, type PricedCity } from '../queries';
import { changeInShort, requestWords, settingLines } from './approvalWords';

type Decision = CityChangeReview['decision'];

const DECISIONS: readonly { decision: Decision; label: string; done: string }[] = [
  { decision: 'APPROVE', label: 'Approve', done: 'Approved and in force.' },
  { decision: 'RETURN', label: 'Return', done: 'Returned to whoever prepared it.' },
  { decision: 'CLARIFY', label: 'Ask', done: 'The question is sent.' },
  { decision: 'REJECT', label: 'Reject', done: 'Rejected. Nothing changes.' },
];

const nameOf = (request: CityChangeRequest) => ({
  id: request.request_id,
  name: requestWords(request),
});

interface Choice {
  request: CityChangeRequest;
  decision: Decision;
}

interface Props {
  city: PricedCity;
  status: string;
  mayDecide: boolean;
  /** For whichever decision is pressed next. */
  comment: Form<{ comment: string }, object>;
}

/** The requests, with the decisions on them. */
export function ChangeRequests({ city, status, mayDecide, comment }: Props) {
  const read = cityChanges(city, status);
  const requests = useRead(read);
  const review = useWrite({
    form: comment,
    of: ({ request }: Choice) => nameOf(request),
    done: (_, { decision }) => DECISIONS.find((one) => one.decision === decision)?.done,
    restsOn: asSeen(read, (list, { request }: Choice) =>
      list.find(({ request_id }) => request_id === request.request_id),
    ),
    send: ({ request, decision }: Choice, { still }: Sending<StillSo>) =>
      (city.assigned ? reviewAssignedCityChange : reviewCityChange)(
        request.request_id,
        { decision, ...comment.values },
        still,
      ),
    // An approved change alters the setting itself.
    refresh: [...SHOWS_PACKED_SIZES, ...CITY_SETTINGS],
    refreshAlways: true,
  });
  const resubmit = useWrite({
    done: 'Sent to the City Manager again.',
    of: nameOf,
    restsOn: asSeen(read, (list, { request_id: id }: CityChangeRequest) =>
      list.find(({ request_id }) => request_id === id),
    ),
    send: ({ request_id }: CityChangeRequest, { still }: Sending<StillSo>) =>
      (city.assigned ? resubmitAssignedCityChange : resubmitCityChange)(request_id, still),
    refresh: ['city-changes'],
    refreshAlways: true,
  });
  const busy = review.busy || resubmit.busy;

  const actionsFor = (request: CityChangeRequest) => {
    const { status: state } = request;
    if (state === 'PENDING_APPROVAL' && mayDecide) {
      return DECISIONS.map(({ decision, label }) => (
        <Button
          key={decision}
          size="sm"
          variant={decision === 'APPROVE' ? 'primary' : 'secondary'}
          disabled={busy}
          onPress={() => review.run({ request, decision })}
        >
          {label}
        </Button>
      ));
    }
    if (state === 'RETURNED_FOR_REVISION') {
      return (
        <Button size="sm" variant="secondary" disabled={busy} onPress={() => resubmit.run(request)}>
          Resubmit as it is now
        </Button>
      );
    }
    return <Badge tone={state === 'APPROVED' ? 'healthy' : 'neutral'}>{state}</Badge>;
  };

  return (
    <Card>
      <Stack>
        <DeskRead of={requests} compact errorTitle="Could not load the city changes.">
          {(list) => (
            <RecordList plain of={list} rowKey="request_id" empty={{ title: 'Nothing here.' }}>
              {(request) => (
                <Stack gap={2}>
                  <Request of={request} />
                  <Row wrap gap={2}>
                    {actionsFor(request)}
                    <Outcome of={[review, resubmit]} about={request.request_id} />
                  </Row>
                </Stack>
              )}
            </RecordList>
          )}
        </DeskRead>
      </Stack>
    </Card>
  );
}

function Request({ of: request }: { of: CityChangeRequest }) {
  const { proposed, now, isCut } = changeInShort(request);
  const [whole, setWhole] = useState(false);
  return (
    <RecordLine
      title={requestWords(request)}
      lines={[
        !whole && `Proposed: ${proposed}`,
        !whole && `Now: ${now}`,
        request.review_comment && `Review: ${request.review_comment}`,
      ]}
    >
      {whole && (
        <Grid minColumnWidth={280} maxColumns={2}>
          <Setting title="Proposed" of={request.payload} />
          <Setting title="Now" of={request.previous} />
        </Grid>
      )}
      {/* Nobody should approve prices of which they saw only the beginning. */}
      {isCut && (
        <Button size="sm" variant="secondary" style={styles.more} onPress={() => setWhole(!whole)}>
          {whole ? 'Show less' : 'Read all of it'}
        </Button>
      )}
    </RecordLine>
  );
}

const Setting = ({ title, of: setting }: { title: string; of: unknown }) => (
  <Stack gap={1}>
    <ThemedText variant="label">{title}</ThemedText>
    <ThemedText variant="bodySmall" selectable>
      {settingLines(setting).join('\n')}
    </ThemedText>
  </Stack>
);

const styles = StyleSheet.create({ more: { alignSelf: 'flex-start' } });
