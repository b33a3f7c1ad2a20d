import { Button, Row, SearchField } from '@vemora/ui';
import { useState } from 'react';

interface Props {
  label: string;
  placeholder: string;
  /** Is given the trimmed text. */
  onSearch: (text: string) => void;
}

/** A search of the money lists: they are asked only when somebody wants it. */
export function SearchOnPress({ label, placeholder, onSearch }: Props) {
  const [text, setText] = useState('');
  const search = () => onSearch(text.trim());
  return (
    <Row gap={2}>
      <SearchField
        label={label}
        placeholder={placeholder}
        value={text}
        onChangeText={setText}
        onSubmit={search}
        style={{ minWidth: 0 }}
      />
      <Button variant="secondary" size="sm" onPress={search}>
        Search
      </Button>
    </Row>
  );
}
