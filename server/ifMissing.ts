/** What stands in for a file or folder that need not be there. All other trouble with it stays trouble. */
export const ifMissing =
  <Other>(standIn: () => Other) =>
  (error: NodeJS.ErrnoException): Other => {
    if (error.code !== 'ENOENT') throw error;
    return standIn();
  };
