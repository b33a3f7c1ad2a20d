import {
  Badge,
  Button,
  PageScrollContext,
  Row,
  spacing,
  ThemedText,
  TOKENS,
  useFocusPlace,
} from '@vemora/ui';
import { type ReactNode, useContext, useEffect, useRef } from 'react';
import { Dimensions, View } from 'react-native';
import type { ListedApplication } from '../../api/applications/applications';
import { SelectBox } from '../../desk-kit/bulk/SelectBox';
import { ActionsBeside } from '../../desk-kit/layout/ActionsBeside';
import { ListEntry } from '../../desk-kit/layout/ListEntry';
import { OpenedInSight } from '../../desk-kit/layout/OpenedInSight';
import type { RowLink } from '../../desk-kit/read/useQueue';
import { healthApplication } from '../../desk-kit/trade/healthCategories';
import { applicationStatusLabel, isReviewable, opensOnRequest } from './applicationWords';
import { ApplicationCard } from './card/ApplicationCard';

interface Props {
  of: ListedApplication;
  /** Opens its card. */
  linkOf: (id: string) => RowLink;
  onClose: () => void;
  ticked: boolean;
  onTick: (id: string) => void;
}

/**
 * One application of the list: a line until it is opened, then its card. All that it takes stays the same while
 * somebody types or ticks others: then it isn't drawn again.
 */
export function ApplicationEntry({ of: application, linkOf, onClose, ticked, onTick }: Props) {
  const { lead_id: id, kind, name, application_status, application_data } = application;
  const { selected, ...link } = linkOf(id);
  const compact = opensOnRequest(kind);
  const tick = isReviewable(application) && (
    <SelectBox label={`application of ${name}`} checked={ticked} onToggle={() => onTick(id)} />
  );
  if (compact && !selected) {
    return (
      <ListEntry>
        <ActionsBeside
          actions={
            <Button size="sm" {...link}>
              Review application
            </Button>
          }
        >
          <Row gap={1}>
            {tick}
            <Row wrap gap={2} style={{ flexShrink: 1 }}>
              <ThemedText variant="subheading" style={{ flexShrink: 1, minWidth: 0 }}>
                {name}
              </ThemedText>
              <Badge>{applicationStatusLabel(application_status)}</Badge>
              {healthApplication(application_data) && <Badge tone="info">Health business</Badge>}
            </Row>
          </Row>
        </ActionsBeside>
      </ListEntry>
    );
  }
  const card = <ApplicationCard of={application} tick={tick} />;
  return (
    <ListEntry>
      {compact ? (
        <OpenedInSight>
          <Opened onClose={onClose}>{card}</Opened>
        </OpenedInSight>
      ) : (
        card
      )}
    </ListEntry>
  );
}

/** It notes where the list is before `OpenedInSight`, which stands around it, moves the page. */
function Opened({ onClose, children }: { onClose: () => void; children: ReactNode }) {
  const page = useContext(PageScrollContext);
  const card = useRef<View>(null);
  useFocusPlace(card, 'card');
  // Once it is decided or closed, its list is where it was: the card may be several screens long.
  useEffect(() => {
    if (!page) return undefined;
    let place = page.offset();
    page.find(card, (top) => {
      // Another one was open before, and its list isn't where this one was chosen.
      const { height } = Dimensions.get('window');
      if (top > place + height - 2 * TOKENS.touchTarget) place = top - height / 2;
    });
    // Who has gone up meanwhile chooses another list there.
    return () => page.scrollTo(Math.min(place, page.offset()));
  }, [page]);
  return (
    <View ref={card} style={{ gap: spacing(3) }}>
      <Row>
        <Button variant="secondary" size="sm" onPress={onClose}>
          Close application
        </Button>
      </Row>
      {children}
    </View>
  );
}
