/**
 * The customer whose account the shop was asked to delete, while its answer is lost. Where it no longer
 * takes their login then, the account is gone.
 */
export const lostDeletion: { customerId?: number } = {};
