/** Prices and rewards that the game asks for. The build refuses an `economyConfiguration.json` that lacks one. */
export const PRICES = [
  'normal_hint_vip_price',
  'flash_hint_vip_price',
  'particle_hint_item_found_coins',
  'hint_starting_value',
  'flash_hint_starting_value',
  'auto_hint_starting_value',
  'auto_hint_reward_value',
  'spin_the_wheel_coin_rewards',
  'chapter_completed_coin_reward',
  'rewarded_ad_coin_reward',
  'facebook_login_coin_reward',
  'objective_coin_reward',
  'achievement_coin_reward',
  'suns_cost_per_level',
  'daily_challenge_coin_reward',
  'minigame_coin_reward',
  'pinata_coin_reward',
] as const;

/** One of them; the wheel alone has ten at once. */
export type Price = Exclude<(typeof PRICES)[number], 'spin_the_wheel_coin_rewards'>;
