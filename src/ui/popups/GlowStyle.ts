/** The particle effects that glow behind a popup's panel. */
export const GlowStyle = {
  Particle: 'popupGlowParticles',
  Flower: 'flowerParticles',
  Stars: 'starsParticles',
  Coins: 'coinsParticles',
  Pinata: 'pinataParticles',
  Cogs: 'cogsParticles',
  Droplets: 'waterDropletsParticles',
  Trophies: 'trophiesParticles',
  Envelopes: 'envelopesParticles',
  SpinnigWheels: 'wheelParticles',
  Facebook: 'facebookParticles',
} as const;
