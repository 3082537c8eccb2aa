/** The five stars of a rating: a rest below a quarter counts nothing, from three quarters a whole star. */
export const starsOf = (rating: number) =>
  [0, 1, 2, 3, 4].map((before) => {
    const share = rating - before;
    if (share >= 0.75) return 'full';
    return share >= 0.25 ? 'half' : 'empty';
  });
