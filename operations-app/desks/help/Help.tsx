import { useQuery } from '@tanstack/react-query';
import {
  Button,
  EmptyState,
  ListRow,
  LoadingSkeleton,
  Screen,
  Section,
  Stack,
  TextInput,
  ThemedText,
} from '@vemora/ui';
import { View } from 'react-native';
import type { HelpQuestion } from '../../api/help/help';
import { BackButton } from '../../desk-kit/layout/BackButton';
import { RecordList } from '../../desk-kit/layout/RecordList';
import { useDeskStack } from '../../desk-kit/layout/useDeskStack';
import { useAppNavigation } from '../../desk-kit/navigation';
import { usePlace } from '../../desk-kit/place/usePlace';
import { FailedReadNotice } from '../../desk-kit/read/FailedReadNotice';
import { useOnceRead } from '../../desk-kit/read/useOnceRead';
import { useSearchText } from '../../desk-kit/read/useSearchText';
import { questionsById } from './findQuestions';
import { QuestionCard } from './QuestionCard';
import { helpCenter } from './queries';
import { LEAST_TO_SEARCH, useFoundQuestions } from './useFoundQuestions';

/** Questions and answers about the worker's access, every desk and the assistant. */
export function Help() {
  const { linkTo, linkOnTop, push } = useAppNavigation();
  const place = usePlace('Help');
  const { categoryId, questionSlug, q: term = '' } = place.params;
  // Whoever goes back finds the categories where they left them.
  const { detailRef } = useDeskStack(categoryId, Number.POSITIVE_INFINITY);

  const setTerm = (q: string) => place.change({ q: q || undefined });
  const search = useSearchText(term, setTerm, { least: LEAST_TO_SEARCH });
  const content = useQuery(helpCenter);
  const answersRead = useOnceRead(content);
  const found = useFoundQuestions(term, content.data?.questions ?? []);

  const goToPlace = (address: { categoryId?: string; questionSlug?: string }) => {
    const go = categoryId ? place.change : place.open;
    go({ categoryId: undefined, questionSlug: undefined, ...address });
  };
  const openQuestion = ({ category_id, slug }: HelpQuestion) => {
    // Going back leads to the results again.
    if (found) return push('Help', { categoryId: category_id, questionSlug: slug });
    search.change('');
    goToPlace({ categoryId: category_id, questionSlug: slug });
  };

  const questionCards = (shown: HelpQuestion[]) =>
    shown.map((question) => (
      <QuestionCard
        key={question.id}
        question={question}
        related={questionsById(content.data?.questions ?? [], question.related)}
        open={question.category_id === categoryId && question.slug === questionSlug}
        onOpen={openQuestion}
        onClose={() => place.change({ questionSlug: undefined })}
      />
    ));

  const view = () => {
    // Without the questions a search would seem to have found none.
    if (!content.data) return null;
    if (found) {
      return (
        <Section title={`Results for "${found.term}"`}>
          {found.questions.length > 0 ? (
            questionCards(found.questions)
          ) : (
            <EmptyState
              compact
              icon="support"
              title="No question matches. Try other words, or ask Vemora AI."
            />
          )}
        </Section>
      );
    }
    const { categories, questions, popular } = content.data;
    const category = categories.find(({ id }) => id === categoryId);
    if (category) {
      return (
        <View ref={detailRef}>
          <Stack gap={3}>
            <BackButton onPress={() => goToPlace({})}>All categories</BackButton>
            <Section title={category.title}>
              {questionCards(questions.filter(({ category_id }) => category_id === category.id))}
            </Section>
          </Stack>
        </View>
      );
    }
    if (categories.length === 0) {
      return <EmptyState compact icon="support" title="No questions yet" />;
    }
    return (
      <>
        <Section title="Popular questions">
          {questionCards(questionsById(questions, popular))}
        </Section>
        <Section title="Categories">
          <RecordList of={categories} rowKey="id">
            {({ id, title, count }) => (
              <ListRow
                title={title}
                meta={count}
                accessibilityLabel={`${title}, ${count} questions`}
                {...place.linkTo({ categoryId: id, questionSlug: undefined })}
              />
            )}
          </RecordList>
        </Section>
      </>
    );
  };

  return (
    <Screen
      width="reading"
      back={{ label: 'Command Center', ...linkTo('CommandCenter') }}
      title="Help Center"
      subtitle="Answers about your access, every desk and Vemora AI"
    >
      <TextInput
        label="Search help"
        icon="search"
        placeholder="For example: customer has no PIN"
        returnKeyType="search"
        value={search.text}
        onChangeText={search.change}
        onSubmitEditing={() => setTerm(search.text.trim())}
      />
      <Button variant="secondary" icon="assistant" {...linkOnTop('AssistantHome')}>
        Ask Vemora AI
      </Button>
      {content.isLoading && <LoadingSkeleton rows={3} label="Loading help answers" />}
      <FailedReadNotice of={content} title="Could not load the help answers" compact />
      {view()}
      {answersRead && <ThemedText variant="heading">Still need help?</ThemedText>}
    </Screen>
  );
}
