import {
  Badge,
  Button,
  MediaPlaceholder,
  RemoteImage,
  Row,
  SendOnEnter,
  TextInput,
} from '@vemora/ui';
import { StyleSheet } from 'react-native';
import type { HandoverExceptionItem } from '../../../api/dispatch/handoverExceptions';
import { resolveApiUrl } from '../../../core/client';
import { tooShort } from '../../../desk-kit/form/kinds';
import { useForm } from '../../../desk-kit/form/useForm';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { useAppNavigation } from '../../../desk-kit/navigation';
import { isLongEnough } from '../../../desk-kit/typedValues';
import type { Write } from '../../../desk-kit/write/useWrite';
import { handoverLine, handoverTitle } from './exceptionWords';

interface Props {
  of: HandoverExceptionItem;
  /** One for all of them. */
  write: Write<unknown, Resolution>;
}

export interface Resolution {
  itemId: string;
  resolution: string;
}

/** A parcel that its receiver did not take over, with what they say and show of it. */
export function HandoverException({ of: item, write }: Props) {
  const { linkTo } = useAppNavigation();
  const { item_id: itemId, decision, photos = [], order_id: orderId } = item;
  const title = handoverTitle(decision);
  const form = useForm({ resolution: '' }, { of: { id: itemId, name: title }, once: true });
  const resolution = form.values.resolution.trim();
  const held = write.busy || !isLongEnough(resolution, 5);
  const { run } = write.with({ form });
  const resolve = () => run({ itemId, resolution });
  return (
    <ListEntry>
      <RecordLine
        title={title}
        mark={<Badge tone="alert">Open</Badge>}
        lines={[handoverLine(item)]}
      />
      {photos.length > 0 && (
        <Row wrap gap={2}>
          {photos.map(({ photo_id, url }, place) => (
            <RemoteImage
              key={photo_id}
              uri={resolveApiUrl(url)}
              accessible
              accessibilityLabel={`Photo ${place + 1} from the receiver`}
              resizeMode="contain"
              style={styles.photo}
              fallback={<MediaPlaceholder label="Photo not available" style={styles.photo} />}
            />
          ))}
        </Row>
      )}
      <SendOnEnter onSend={held ? undefined : resolve}>
        <TextInput
          label="What was verified and done"
          {...form.field('resolution')}
          error={tooShort(resolution, 5)}
        />
        <Row wrap gap={2}>
          <Button size="sm" disabled={held} onPress={resolve}>
            Mark resolved
          </Button>
          {orderId && (
            <Button variant="secondary" size="sm" {...linkTo('OrderDesk', { orderId })}>
              Open order
            </Button>
          )}
        </Row>
      </SendOnEnter>
    </ListEntry>
  );
}

const styles = StyleSheet.create({ photo: { width: 160, height: 120 } });
