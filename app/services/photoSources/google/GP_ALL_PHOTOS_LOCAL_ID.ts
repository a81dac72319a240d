/** The album that stands for the customer's whole cloud library. */
export const GP_ALL_PHOTOS_LOCAL_ID = 'Auto Backup';
