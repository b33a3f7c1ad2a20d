import {
  Button,
  Card,
  openAddress,
  Row,
  Section,
  Select,
  Stack,
  TextInput,
  ThemedText,
} from '@vemora/ui';
import { useState } from 'react';
import {
  hideProductVideo,
  type ListingVideo,
  VIDEO_TAKEDOWN_REASONS,
  type VideoTakedownReason,
} from '../../../api/messagingModeration/commerceProtection';
import { resolveApiUrl } from '../../../core/client';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { Note } from '../../../desk-kit/layout/Note';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { lowerCode } from '../../../desk-kit/words';
import { useWrite } from '../../../desk-kit/write/useWrite';
import type { PanelProps } from '../protectionPlace';
import { listingVideos } from '../queries';

const REASONS = VIDEO_TAKEDOWN_REASONS.map((value) => ({ value, label: lowerCode(value) }));

export function HideVideo({ place: { params, change } }: PanelProps) {
  const { listingId: loaded = '' } = params;
  const [typed, setTyped] = useState(loaded);
  const [choice, setChoice] = useState<ListingVideo>();
  const form = useForm(
    { reasonCode: 'CONTACT_DETAILS' as VideoTakedownReason, note: '' },
    { once: true, stays: ['reasonCode'] },
  );
  const read = useRead(listingVideos(loaded));
  // A video that was replaced or hidden meanwhile isn't the one that was chosen.
  const chosen = read.data?.find(
    ({ video_id, url, hidden_at }) =>
      video_id === choice?.video_id && url === choice.url && !hidden_at,
  );
  const hide = useWrite({
    form,
    of: ({ video_id }: ListingVideo) => ({ id: video_id, name: `Video ${video_id}` }),
    send: ({ video_id: videoId, url: expectedUrl }: ListingVideo) =>
      hideProductVideo(loaded, {
        reasonCode: form.values.reasonCode,
        note: form.toSend('note'),
        videoId,
        expectedUrl,
      }),
    done: 'The video is hidden.',
    refresh: ['video-takedowns', 'moderation-video-gallery'],
    refreshAlways: true,
  });
  const listingId = typed.trim();
  const load = () => {
    setChoice(undefined);
    hide.clear();
    if (listingId === loaded) read.refetch();
    change({ listingId });
  };
  return (
    <Card>
      <Section
        title="Hide a product video"
        description="Reversible: the file is kept and the merchant is told why, with a way to appeal. Ranking is never affected."
      >
        <SendForm
          of={{ busy: read.isFetching }}
          label="Load listing videos"
          variant="secondary"
          ready={listingId !== '' && !hide.busy}
          onSend={load}
        >
          <TextInput
            label="Merchant listing id (merchant_product_id)"
            autoCapitalize="none"
            autoCorrect={false}
            value={typed}
            onChangeText={(text) => {
              setTyped(text);
              if (loaded) change({ listingId: undefined });
              setChoice(undefined);
            }}
          />
        </SendForm>
        {loaded !== '' && (
          <DeskRead
            of={read}
            compact
            errorTitle="Could not load the videos."
            empty={{ title: 'No videos for this listing.' }}
          >
            {(videos) => (
              <VideoRows
                videos={videos}
                chosen={chosen}
                busy={hide.busy}
                onChoose={(video) => {
                  hide.clear();
                  setChoice(video);
                }}
              />
            )}
          </DeskRead>
        )}
        <SendForm
          of={hide}
          // The next one may go for the same reason.
          form={{ ...form, isSent: false }}
          label="Hide video"
          variant="secondary"
          ready={chosen !== undefined}
          beside={
            !chosen &&
            read.data?.some(({ hidden_at }) => !hidden_at) && <Note>Choose a video first.</Note>
          }
          onSend={async () => {
            if (chosen && (await hide.run(chosen))) setChoice(undefined);
          }}
        >
          <Select label="Reason" options={REASONS} {...form.choice('reasonCode')} />
          <TextInput label="Internal note (required for 'other')" {...form.field('note')} />
        </SendForm>
      </Section>
    </Card>
  );
}

interface RowsProps {
  videos: readonly ListingVideo[];
  chosen?: ListingVideo;
  busy: boolean;
  onChoose: (video: ListingVideo) => void;
}

function VideoRows({ videos, chosen, busy, onChoose }: RowsProps) {
  const preview = useWrite({ send: (url: string) => openAddress(resolveApiUrl(url)), done: null });
  return (
    <Stack gap={2}>
      {videos.map((video, place) => (
        <Row key={video.video_id} wrap gap={2}>
          <Button
            size="sm"
            chosen={video === chosen}
            disabled={Boolean(video.hidden_at) || busy}
            onPress={() => onChoose(video)}
          >
            {`Video ${place + 1}${video.hidden_at ? ' (hidden)' : ''}`}
          </Button>
          <Button variant="secondary" size="sm" onPress={() => preview.run(video.url)}>
            Preview video
          </Button>
          <ThemedText selectable variant="bodySmall" tone="muted">
            {video.video_id}
          </ThemedText>
        </Row>
      ))}
      <Outcome of={preview} />
    </Stack>
  );
}
