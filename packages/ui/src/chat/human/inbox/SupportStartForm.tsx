import { ScrollView, StyleSheet, useWindowDimensions } from 'react-native';
import { Button } from '../../../components/Button';
import { InlineAlert } from '../../../components/InlineAlert';
import { ThemedText } from '../../../components/Text';
import { TextInput } from '../../../components/TextInput';
import type { IconName } from '../../../icons/iconNames';
import { Row } from '../../../layout/Arrange';
import type { SupportStart } from './useSupportStart';

export interface SupportTopic {
  label: string;
  /** What is sent; the label where absent. */
  subject?: string;
  icon?: IconName;
}

const subjectOf = ({ subject, label }: SupportTopic) => subject ?? label;

interface Props {
  support: SupportStart;
  topics?: readonly SupportTopic[];
  restaurant: boolean;
  online: boolean;
  onClose: () => void;
}

/** What a person fills in to reach support. */
export function SupportStartForm({ support, topics, restaurant, online, onClose }: Props) {
  const { subject, setSubject, lockedSubject, canStart, busy, error, start } = support;
  const locked = lockedSubject !== undefined;
  const retries = locked && !busy;
  const lockedTopic = topics?.find((topic) => subjectOf(topic) === lockedSubject);

  return (
    <>
      {topics && (
        <ThemedText variant="subheading" accessibilityRole="header">
          What do you need help with?
        </ThemedText>
      )}
      {topics &&
        (locked ? (
          <ThemedText>{lockedTopic?.label ?? lockedSubject}</ThemedText>
        ) : (
          <TopicButtons topics={topics} picked={subject} disabled={busy} onPick={setSubject} />
        ))}
      {!restaurant && !locked && (
        <TextInput
          label={topics ? 'Topic or other problem' : 'What is it about?'}
          value={subject}
          onChangeText={setSubject}
          maxLength={120}
          testID="support-subject"
        />
      )}
      {restaurant && (
        <ThemedText variant="bodySmall" tone="muted">
          Choose a problem. You can explain it in the chat.
        </ThemedText>
      )}
      {retries && (
        <InlineAlert>Retry this same request to avoid creating a second case.</InlineAlert>
      )}
      {error && <InlineAlert tone="alert">{error}</InlineAlert>}
      <Row wrap gap={2}>
        <Button variant="secondary" onPress={onClose}>
          Back
        </Button>
        <Button
          icon="headset"
          loading={busy}
          disabled={!canStart || !online}
          onPress={start}
          testID="support-start"
        >
          {retries ? 'Retry chat' : restaurant ? 'Talk to Vemora' : 'Start chat'}
        </Button>
      </Row>
    </>
  );
}

interface TopicButtonsProps {
  topics: readonly SupportTopic[];
  /** The subject that is chosen. */
  picked: string;
  disabled: boolean;
  onPick: (subject: string) => void;
}

function TopicButtons({ topics, picked, disabled, onPick }: TopicButtonsProps) {
  const { height } = useWindowDimensions();
  return (
    <ScrollView
      nestedScrollEnabled
      keyboardShouldPersistTaps="handled"
      style={{ flexGrow: 0, maxHeight: Math.max(88, Math.min(240, height * 0.3)) }}
      contentContainerStyle={styles.topics}
    >
      {topics.map((topic) => (
        <Button
          key={subjectOf(topic)}
          variant={subjectOf(topic) === picked ? 'primary' : 'secondary'}
          icon={topic.icon}
          disabled={disabled}
          onPress={() => onPick(subjectOf(topic))}
        >
          {topic.label}
        </Button>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  topics: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, padding: 4 },
});
