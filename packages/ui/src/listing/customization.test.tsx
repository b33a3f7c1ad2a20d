import { fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { MEAL_OPTIONS } from '../testing/listingSamples';
import { button, type } from '../testing/screenSteps';
import { CustomizationPicker } from './CustomizationPicker';
import {
  type CustomizationValue,
  choiceHint,
  customizationExtra,
  customizationProblem,
} from './customization';

let value: CustomizationValue;
function Meal({ large }: { large?: boolean }) {
  const [current, change] = useState<CustomizationValue>({});
  value = current;
  return (
    <CustomizationPicker
      options={MEAL_OPTIONS}
      value={current}
      onChange={change}
      largeChoices={large}
    />
  );
}
const press = (...names: (string | RegExp)[]) => {
  for (const name of names) fireEvent.press(button(name));
};

test('a customer decides about a meal, and pays for what costs more', async () => {
  render(<Meal />);
  expect(screen.getByText('Sides (choose 1-2)')).toBeOnTheScreen();
  press(/^Large/, /^Large/, 'Hot', 'Hot', /^Rice/, /^Matooke/, 'Groundnut', 'Beef');
  await type('Name on the box (required)', 'Amina');
  expect(value).toEqual({
    // What is required stays chosen.
    size: 'Large',
    spice: '',
    sides: ['Rice', 'Matooke'],
    sauce: ['Beef'],
    note: 'Amina',
  });
  expect(customizationExtra(MEAL_OPTIONS, value)).toBe(5500);
  expect(customizationProblem(MEAL_OPTIONS, value)).toBeNull();

  press('Greens');
  expect(customizationProblem(MEAL_OPTIONS, value)).toBe('Sides: choose at most 2');
  press(/^Rice/);
  expect(value.sides).toEqual(['Matooke', 'Greens']);
  // A choice that is no longer offered costs nothing.
  expect(customizationExtra(MEAL_OPTIONS, { size: 'Huge', sides: ['Greens'], note: 'Large' })).toBe(
    0,
  );
});

test('large choices wait once enough is chosen, but not where a new one replaces the old', () => {
  render(<Meal large />);
  press(/^Rice/, /^Matooke/, 'Beef');
  expect(button('Greens')).toBeDisabled();
  expect(button(/^Rice/)).toBeEnabled();
  expect(button('Groundnut')).toBeEnabled();
});

test.each([
  [{}, 'Size is required'],
  [{ size: ['Small'] }, 'Size is required'],
  [{ size: 'Small', sides: 'Rice' }, 'Sides: choose at least 1'],
  [{ size: 'Small', sides: ['Rice'], note: '  ' }, 'Name on the box is required'],
])('the answers %j break a rule', (answers, problem) => {
  expect(customizationProblem(MEAL_OPTIONS, answers as CustomizationValue)).toBe(problem);
});

test.each([
  [{ min_select: 2, max_select: 2 }, 'choose 2'],
  [{ max_select: 3 }, 'up to 3'],
  [{ min_select: 2 }, 'choose at least 2'],
  [{ min_select: 0, max_select: null }, 'optional'],
])('the bounds %j are told as "%s"', (bounds, hint) => {
  expect(choiceHint({ key: 'a', label: 'A', type: 'MULTI', ...bounds })).toBe(hint);
});
