import {
  Button,
  Card,
  copyText,
  Grid,
  InlineAlert,
  openAddress,
  Row,
  Section,
  Stack,
  shareText,
  TextInput,
  ThemedText,
} from '@vemora/ui';
import { type ReactNode, useState } from 'react';
import { useForm } from '../../../desk-kit/form/useForm';
import { campaignLink } from './campaignLink';
import { errText } from './recruitmentWords';

interface Props {
  /** Names the card. */
  heading: string;
  /** What is shared. */
  title: string;
  /** Under the title. */
  statusLine?: ReactNode;
  /** The public address. */
  url?: string | null;
  /** A suggested post that holds the address; it is missing while no application is taken. */
  post?: string | null;
  message?: string | null;
  /** Ends the campaign link. */
  campaignContent?: string;
}

/** Shares one public address of recruitment. */
export function SharePanel({
  heading,
  title,
  statusLine,
  url,
  post,
  message,
  campaignContent,
}: Props) {
  const [notice, setNotice] = useState<string>();
  const takesApplications = !!url && !!post;
  const copy = async (what: string, text: string) => {
    const copied = await copyText(text);
    setNotice(
      copied ? `${what} copied.` : `Copying is not available here. Select and copy it: ${text}`,
    );
  };
  const share = () =>
    shareText(post || url || '', title).catch(() =>
      setNotice('Sharing is not available on this device. Use Copy link instead.'),
    );
  return (
    <Card>
      <Section title={heading}>
        <Row wrap gap={2}>
          <ThemedText variant="subheading" style={{ flexShrink: 1, minWidth: 0 }}>
            {title}
          </ThemedText>
          {statusLine}
        </Row>
        {message && (
          <InlineAlert tone={takesApplications ? 'info' : 'warning'}>{message}</InlineAlert>
        )}
        {url && (
          <Stack gap={2}>
            <ThemedText selectable>
              {takesApplications ? 'Public link' : 'Link (not taking applications)'}: {url}
            </ThemedText>
            <Row wrap gap={2}>
              {takesApplications && (
                <Button size="sm" icon="copy" onPress={() => copy('Link', url)}>
                  Copy link
                </Button>
              )}
              <Button
                size="sm"
                variant="secondary"
                icon="external"
                onPress={() => openAddress(url).catch((error) => setNotice(errText(error)))}
              >
                Open public page
              </Button>
              {takesApplications && (
                <Button size="sm" variant="secondary" onPress={share}>
                  Share
                </Button>
              )}
            </Row>
          </Stack>
        )}
        {url && post && (
          <>
            <Stack gap={2} style={{ alignItems: 'flex-start' }}>
              <ThemedText variant="subheading">Suggested post</ThemedText>
              <ThemedText selectable>{post}</ThemedText>
              <Button size="sm" variant="secondary" icon="copy" onPress={() => copy('Post', post)}>
                Copy post
              </Button>
            </Stack>
            <Campaign url={url} post={post} content={campaignContent} copy={copy} />
          </>
        )}
        {notice && <InlineAlert>{notice}</InlineAlert>}
      </Section>
    </Card>
  );
}

interface CampaignProps {
  url: string;
  post: string;
  content?: string;
  copy: (what: string, text: string) => void;
}

function Campaign({ url, post, content, copy }: CampaignProps) {
  const form = useForm({ source: 'linkedin', medium: 'social', campaign: 'careers' });
  const link = campaignLink(url, form.values, content);
  return (
    <Stack gap={2}>
      <ThemedText variant="subheading">Campaign link (optional)</ThemedText>
      <ThemedText variant="bodySmall" tone="muted">
        Adds labels that show which channel brought an applicant. They never change which page
        opens, and they must not hold a name, an email or any personal detail.
      </ThemedText>
      <Grid minColumnWidth={160}>
        <TextInput label="Source" autoCapitalize="none" {...form.field('source')} />
        <TextInput label="Medium" autoCapitalize="none" {...form.field('medium')} />
        <TextInput label="Campaign" autoCapitalize="none" {...form.field('campaign')} />
      </Grid>
      {link ? (
        <>
          <ThemedText selectable>{link}</ThemedText>
          <Row wrap gap={2}>
            <Button
              size="sm"
              variant="secondary"
              icon="copy"
              onPress={() => copy('Campaign link', link)}
            >
              Copy campaign link
            </Button>
            <Button
              size="sm"
              variant="secondary"
              icon="copy"
              // A function, since a "$" in the address has a meaning in a plain text.
              onPress={() =>
                copy(
                  'Post with campaign link',
                  post.replace(url, () => link),
                )
              }
            >
              Copy post with campaign link
            </Button>
          </Row>
        </>
      ) : (
        <InlineAlert tone="warning">
          Use letters, digits, dot, dash and underscore only (up to 60 characters) in each label.
        </InlineAlert>
      )}
    </Stack>
  );
}
