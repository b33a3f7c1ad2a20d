import type { UseQueryResult } from '@tanstack/react-query';
import { Button, Row, Select, Stack } from '@vemora/ui';
import { useState } from 'react';
import { View } from 'react-native';
import type {
  CityPair,
  IntercityRoute,
  IntercityRouteList,
} from '../../../api/intercity/intercityRoutes';
import type { DesignatedRoute } from '../../../api/partners/partners';
import { Note } from '../../../desk-kit/layout/Note';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { FailedReadNotice } from '../../../desk-kit/read/FailedReadNotice';
import { availableRoutes } from '../../../desk-kit/trade/partners';
import { pairKey, pairOf, routeLabel } from './cityPairs';

interface Props {
  value: readonly CityPair[];
  onValueChange: (routes: CityPair[]) => void;
  /** Names the routes that are no longer in the catalogue. */
  stored: readonly DesignatedRoute[];
  catalogue: UseQueryResult<IntercityRouteList>;
  /** Narrows what can be added. */
  fits?: (route: IntercityRoute) => boolean;
  disabled?: boolean;
  words: { none: string; choose: string; add: string };
}

/** The directions between cities that a partner serves. */
export function RouteChoices({
  value,
  onValueChange,
  stored,
  catalogue,
  fits = () => true,
  disabled,
  words,
}: Props) {
  const [chosen, setChosen] = useState('');
  const known = catalogue.data?.routes ?? [];
  const offered = catalogue.isError ? [] : availableRoutes(known, value).filter(fits);
  const next = offered.find(({ routeId }) => routeId === chosen);
  const add = () => {
    if (next) onValueChange([...value, pairOf(next)]);
    setChosen('');
  };
  return (
    <Stack gap={3}>
      <RecordList plain of={value} rowKey={pairKey} empty={words.none}>
        {(pair) => {
          const label = routeLabel(pair, known, stored);
          return (
            <RecordLine
              title={label}
              actions={
                <Button
                  variant="secondary"
                  size="sm"
                  accessibilityLabel={`Remove ${label}`}
                  disabled={disabled}
                  onPress={() => onValueChange(value.filter((one) => one !== pair))}
                >
                  Remove
                </Button>
              }
            />
          );
        }}
      </RecordList>
      <FailedReadNotice of={catalogue} compact title="Could not load supported routes." />
      <Row wrap align="flex-end" gap={2}>
        <View style={{ flexGrow: 1, flexBasis: 180, maxWidth: 420 }}>
          <Select
            label={words.choose}
            options={offered.map((route) => ({
              value: route.routeId,
              label: routeLabel(route, known),
            }))}
            emptyText="No further route."
            value={next ? chosen : ''}
            onValueChange={setChosen}
          />
        </View>
        <Button
          variant="secondary"
          disabled={disabled || !next}
          onPress={add}
          style={{ alignSelf: 'flex-end' }}
        >
          {words.add}
        </Button>
      </Row>
      {next && <Note>Not on the list yet.</Note>}
    </Stack>
  );
}
