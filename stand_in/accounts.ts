import { createHmac, randomBytes } from 'node:crypto';
import { editionSettings } from '../tools/edition/edition.ts';
import { type Customer, customers, newcomer, type Profile, staff, type UsedReward } from './content/customers.ts';
import { now } from './content/day.ts';
import type { Reward } from './content/rewards.ts';
import type { World } from './world.ts';

const brand = editionSettings();

/** The networks that a customer can sign in with, by the short names that stand before an account's id there. */
export const networks = { fb: 'facebook_id', gg: 'google_id', ap: 'apple_id' } as const;
type Network = keyof typeof networks;
type SocialId = (typeof networks)[Network];

const socialAccount = /^(fb|gg|ap):(.+)$/;
const phoneNumber = /^\d{8,15}$/;

export const isVerified = (phone: string) => phoneNumber.test(phone);

/** Phone numbers as the brand keeps them: Vietnamese ones begin with 0. */
export function national(phone: string, countryCode = '+84') {
  const digits = phone.replaceAll(/[^\d+]/g, '').replace(/^\+84/, '0');
  return countryCode === '+84' && !digits.startsWith('0') ? `0${digits}` : digits;
}

export const sign = (text: string) => createHmac('sha256', brand.customerSecretKey).update(text).digest('hex');

/** Who belongs to a brand, and who is signed in. */
class Accounts {
  readonly customers: Customer[] = structuredClone(customers);
  readonly staff = structuredClone(staff);
  readonly #world: string;
  readonly #sessions = new Map<string, Customer>();
  /** The devices that have signed in, by phone number. */
  readonly #devices = new Map<string, Set<string>>();

  constructor(world: World) {
    this.#world = world.name;
  }

  byPhone(phone: string) {
    return this.customers.find(({ profile }) => profile.phone === phone);
  }

  /** The customer of a phone number or of "fb:…", "gg:…" or "ap:…", signed up when there is none yet. */
  open(account: string, known: Partial<Profile> = {}): Customer {
    const [, network, id] = socialAccount.exec(account) ?? [];
    if (!network) return this.byPhone(account) ?? this.#signUp({ ...known, phone: account });
    const key = networks[network as Network];
    const member = this.customers.find(({ profile }) => profile[key] === id);
    return member ?? this.#signUp({ ...known, uid: account, phone: account, [key]: id });
  }

  #signUp(known: Partial<Profile>) {
    const customer = structuredClone(newcomer);
    const id = Math.max(...this.customers.map(({ profile }) => profile.id)) + 1;
    const uid = memberNumber(id);
    Object.assign(customer.profile, { id, uid, created_at: now(), updated_at: now(), ...known });
    customer.wallet.user_id = id;
    this.customers.push(customer);
    return customer;
  }

  /** A token that tells its account, so that it still counts after a restart of the server. */
  tokenFor(account: string) {
    const token = `${this.#world}.${account}.${randomBytes(6).toString('hex')}`;
    if (account !== 'staff') this.#sessions.set(token, this.open(account));
    return token;
  }

  /** Whose token it is. One of another world, or one that ends in ".revoked", is nobody's. */
  whose(token: string): Customer | 'staff' | undefined {
    const start = `${this.#world}.`;
    const end = token.lastIndexOf('.');
    if (!token.startsWith(start) || token.slice(end) === '.revoked') return undefined;
    const account = token.slice(start.length, end);
    if (account === 'staff') return 'staff';
    if (!isVerified(account) && !socialAccount.test(account)) return undefined;
    const held = this.#sessions.get(token);
    const customer = held && this.customers.includes(held) ? held : this.open(account);
    this.#sessions.set(token, customer);
    return customer;
  }

  trust(device: string, phone: string) {
    this.#devices.set(phone, (this.#devices.get(phone) ?? new Set()).add(device));
  }

  trusts(device: string, phone: string) {
    return this.#devices.get(phone)?.has(device) ?? false;
  }

  forget(device: string) {
    for (const devices of this.#devices.values()) devices.delete(device);
  }

  /**
   * Ties an account of another network to the customer. Whoever signed up with it and never gave a phone number was
   * the same person; an account of someone else with a phone number stays theirs.
   */
  link(customer: Customer, key: SocialId, id: string) {
    const other = this.customers.find((one) => one !== customer && id !== '' && one.profile[key] === id);
    if (other && isVerified(other.profile.phone)) return false;
    customer.profile[key] = id;
    if (other) this.#unite(customer, other);
    return true;
  }

  /** The older one of a person's two accounts stays, with all that it has. The number goes to it. */
  #unite(customer: Customer, other: Customer) {
    const { phone, country_code, created_at } = customer.profile;
    const [older, newer] = other.profile.created_at <= created_at ? [other, customer] : [customer, other];
    this.customers.splice(this.customers.indexOf(newer), 1);
    const missing = Object.entries(newer.profile).filter(([name]) => !older.profile[name as 'email']);
    Object.assign(older.profile, Object.fromEntries(missing), { phone, country_code });
  }
}

export const accounts = (world: World) => new Accounts(world);

export const memberNumber = (id: number) => `NV${String(id).padStart(6, '0')}`;

/** Puts a reward among those that the customer can use, and counts what this customer has of it. */
export function grant({ rewards }: Customer, reward: Reward) {
  const held = rewards.find(({ id }) => id === reward.id);
  if (held) {
    held.reward_campaign.remaining_count++;
    held.reward_campaign.redeemed_count++;
    return held;
  }
  const reward_campaign = { ...reward.reward_campaign, redeemed_count: 1, used_count: 0, remaining_count: 1 };
  const own = { ...reward, reward_campaign };
  rewards.unshift(own);
  return own;
}

/** A code that was used counts as not used any more, and its reward is the customer's again. */
export function giveBack(customer: Customer, used: UsedReward) {
  customer.used_rewards.splice(customer.used_rewards.indexOf(used), 1);
  const own = customer.rewards.find(({ id }) => id === used.reward.id);
  if (!own) return void grant(customer, used.reward);
  own.reward_campaign.remaining_count++;
  own.reward_campaign.used_count--;
}
