import type { DesignStructure } from './DesignStructure';

/** The id under which the shop keeps the design; nothing until it was saved there. */
export const getCustomerDesignId = (state: {
  designStructure?: Pick<DesignStructure, 'customerDesignId'>;
}) => state.designStructure?.customerDesignId;
