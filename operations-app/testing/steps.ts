/** What a worker does on a desk, for its tests. */
export {
  button,
  buttonInDialog,
  choose,
  enter,
  gone,
  nth,
  press,
  pressInDialog,
  see,
  settle,
  type,
} from '../../packages/ui/src/testing/screenSteps';
