import { useQuery } from '@tanstack/react-query';
import { Badge, Button, Card, Grid, Row, Stack, ThemedText } from '@vemora/ui';
import { type ReactNode, useState } from 'react';
import { StyleSheet } from 'react-native';
import {
  type CityChangeRequest,
  type CityChangeReview,
  resubmitAssignedCityChange,
  resubmitCityChange,
  reviewAssignedCityChange,
  reviewCityChange,
} from '../../../api/pricing/cityChanges';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { Outcome } from '../../../desk-kit/write/Outcome';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { cityChanges, type PricedCity } from '../queries';
import { changeInShort, requestWords, settingLines } from './approvalWords';

const DECISIONS = [
  { decision: 'APPROVE', label: 'Approve' },
  { decision: 'RETURN', label: 'Return' },
  { decision: 'CLARIFY', label: 'Ask' },
  { decision: 'REJECT', label: 'Reject' },
] as const;

interface Props {
  city: PricedCity;
  status: string;
  mayDecide: boolean;
  comment: string;
  /** The comment has done its work. */
  onDecided: () => void;
}

/** The requests, with the decisions on them. */
export function ChangeRequests({ city, status, mayDecide, comment, onDecided }: Props) {
  const requests = useQuery(cityChanges(city, status));
  const review = useWrite({
    send: ({ id, decision }: { id: string; decision: CityChangeReview['decision'] }) =>
      (city.assigned ? reviewAssignedCityChange : reviewCityChange)(id, { decision, comment }),
    // An approved change can alter the other two.
    refresh: ['city-changes', 'restaurant-packaging', 'measurement-profiles'],
    refreshAlways: true,
  });
  const resubmit = useWrite({
    send: city.assigned ? resubmitAssignedCityChange : resubmitCityChange,
    refresh: ['city-changes'],
    refreshAlways: true,
  });
  const busy = review.busy || resubmit.busy;

  const actionsFor = ({ request_id: id, status: state }: CityChangeRequest) => {
    if (state === 'PENDING_APPROVAL' && mayDecide) {
      return DECISIONS.map(({ decision, label }) => (
        <Button
          key={decision}
          size="sm"
          variant={decision === 'APPROVE' ? 'primary' : 'secondary'}
          disabled={busy}
          onPress={async () => {
            if (await review.run({ id, decision })) onDecided();
          }}
        >
          {label}
        </Button>
      ));
    }
    if (state === 'RETURNED_FOR_REVISION') {
      return (
        <Button size="sm" variant="secondary" disabled={busy} onPress={() => resubmit.run(id)}>
          Resubmit as it is now
        </Button>
      );
    }
    return <Badge tone={state === 'APPROVED' ? 'healthy' : 'neutral'}>{state}</Badge>;
  };

  return (
    <Card>
      <Stack>
        <DeskRead
          of={requests}
          compact
          errorTitle="Could not load the city changes."
          empty={{ title: 'Nothing here.' }}
        >
          {(list) =>
            list.map((request) => (
              <Request key={request.request_id} of={request} actions={actionsFor(request)} />
            ))
          }
        </DeskRead>
        <Outcome of={[review, resubmit]} />
      </Stack>
    </Card>
  );
}

function Request({ of: request, actions }: { of: CityChangeRequest; actions: ReactNode }) {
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
      <Row wrap gap={2} style={styles.actions}>
        {actions}
        {/* Nobody should approve prices of which they saw only the beginning. */}
        {isCut && (
          <Button size="sm" variant="secondary" onPress={() => setWhole(!whole)}>
            {whole ? 'Show less' : 'Read all of it'}
          </Button>
        )}
      </Row>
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

const styles = StyleSheet.create({ actions: { marginTop: 6 } });
