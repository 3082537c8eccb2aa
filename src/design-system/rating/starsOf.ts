/** The five stars of a rating: a remainder below a quarter counts as none, from three quarters as a whole star. */
export const starsOf = (rating: number) =>
  [0, 1, 2, 3, 4].map((before) => {
    const share = rating - before;
    if (share >= 0.75) return 'full';
    return share >= 0.25 ? 'half' : 'empty';
  });
