/** The toast host's own way in. */
export const enter = 'default';
