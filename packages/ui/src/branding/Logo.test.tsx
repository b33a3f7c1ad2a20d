import { render, screen } from '@testing-library/react-native';
import { ThemeProvider } from '../theme/ThemeProvider';
import { merchantsTheme, operationsTheme } from '../theme/themes';
import { Logo } from './Logo';
import { BRAND_PICTURES } from './logoPictures';

const mark = () => screen.getByTestId('logo-mark', { includeHiddenElements: true });

test('stands on chrome with the mark of the brand, which screen readers pass over', () => {
  render(<Logo />);
  expect(screen.getByTestId('vemora-logo')).toHaveAccessibleName('Vemora');
  expect(mark()).toHaveProp('source', BRAND_PICTURES.operations);
  expect(mark()).toHaveStyle({ width: 30, height: 30 });
  expect(screen.queryByTestId('logo-mark')).toBeNull();
  expect(screen.getByText('Vemora')).toHaveStyle({
    color: operationsTheme.chromeText,
    fontSize: 19,
    lineHeight: 23,
  });
});

test('takes a product and drops the tagline', () => {
  render(
    <ThemeProvider theme={merchantsTheme}>
      <Logo size="lg" product="Ops" showTagline={false} />
    </ThemeProvider>,
  );
  expect(mark()).toHaveProp('source', BRAND_PICTURES.merchants);
  expect(mark()).toHaveStyle({ width: 56, borderRadius: 12.32 });
  expect(screen.getAllByText(/./)).toHaveLength(2);
  expect(screen.getByText('Ops')).toHaveStyle({ textTransform: 'uppercase' });
});
