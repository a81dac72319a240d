import { setRuntime } from '../../../runtime';
import { defaultState } from '../record/defaultState';

/** For tests: new pages ask the design being edited for its look. Here it is an empty one. */
export const openEmptyDesign = () =>
  setRuntime({ getState: () => ({ designStructure: defaultState }) } as never);
