import {
  Button,
  Card,
  focusRing,
  Icon,
  type Interaction,
  Pressable,
  Row,
  Stack,
  ThemedText,
  TOKENS,
  useTheme,
} from '@vemora/ui';
import { StyleSheet } from 'react-native';
import type { HelpQuestion } from '../../api/help/help';
import { useAppNavigation } from '../../desk-kit/navigation';
import { actionScreensOf, HELP_ACTION_SCREENS } from './helpActionScreens';

interface Props {
  question: HelpQuestion;
  /** The questions that the answer refers to. */
  related: HelpQuestion[];
  open: boolean;
  onOpen: (question: HelpQuestion) => void;
  onClose: () => void;
}

/** A question, which opens to show its answer; one that nobody has answered yet stays closed. */
export function QuestionCard({ question, related, open, onOpen, onClose }: Props) {
  const theme = useTheme();
  const title = (
    <ThemedText variant="subheading" style={styles.title}>
      {question.question}
    </ThemedText>
  );
  if (!question.answer) return <Card>{title}</Card>;
  return (
    <Card padding="none">
      <Pressable
        role="button"
        aria-expanded={open}
        onPress={open ? onClose : () => onOpen(question)}
        style={({ hovered, focused }: Interaction) => [
          styles.question,
          hovered && { backgroundColor: theme.neutralBg },
          focused && focusRing(theme.text, -2),
        ]}
      >
        {title}
        <Icon name={open ? 'chevron-up' : 'chevron-down'} size={18} color={theme.textMuted} />
      </Pressable>
      {open && (
        <Stack gap={3} style={styles.answer}>
          <ThemedText selectable>{question.answer}</ThemedText>
          <Actions of={question} />
          {related.length > 0 && <Related questions={related} onOpen={onOpen} />}
        </Stack>
      )}
    </Card>
  );
}

function Actions({ of }: { of: HelpQuestion }) {
  const { linkOnTop } = useAppNavigation();
  const screens = actionScreensOf(of);
  if (screens.length === 0) return null;
  return (
    <Row wrap gap={2}>
      {screens.map((screen) => (
        <Button key={screen} variant="secondary" size="sm" {...linkOnTop(screen)}>
          {HELP_ACTION_SCREENS[screen]}
        </Button>
      ))}
    </Row>
  );
}

interface RelatedProps {
  questions: HelpQuestion[];
  onOpen: (question: HelpQuestion) => void;
}

function Related({ questions, onOpen }: RelatedProps) {
  const theme = useTheme();
  return (
    <Stack gap={1}>
      <ThemedText variant="caption" tone="muted">
        Related questions
      </ThemedText>
      {questions.map((question) => (
        <Pressable
          key={question.id}
          role="link"
          onPress={() => onOpen(question)}
          style={({ focused }: Interaction) => [styles.link, focused && focusRing(theme.text)]}
        >
          <ThemedText variant="label" tone="accent" style={styles.linkText}>
            {question.question}
          </ThemedText>
        </Pressable>
      ))}
    </Stack>
  );
}

const styles = StyleSheet.create({
  question: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: TOKENS.space[3],
    minHeight: TOKENS.touchTarget,
    padding: TOKENS.space[4],
    borderRadius: TOKENS.radius.lg,
  },
  title: { flex: 1 },
  answer: {
    paddingTop: TOKENS.space[2],
    paddingHorizontal: TOKENS.space[4],
    paddingBottom: TOKENS.space[4],
  },
  link: {
    alignSelf: 'flex-start',
    justifyContent: 'center',
    minHeight: TOKENS.touchTarget,
    borderRadius: TOKENS.radius.sm,
  },
  linkText: { textDecorationLine: 'underline' },
});
